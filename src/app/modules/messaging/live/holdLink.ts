import { accessToken, submitRefreshToken } from '@/modules/auth';
import { isRecord } from '@/platform/http';
import { liveSocket } from '@/platform/liveSocket';
import { wait } from '@/platform/wait';
import type { AppThunk, Operation } from '@/store/serverOperation';

import { setIncomingMessage, setIsTypingFalse, setIsTypingTrue } from '../conversations/conversationsActions';
import { fetchConversations, fetchPlainConversationMessages } from '../conversations/conversationsOperations';
import { settleSent } from '../conversations/sendMessage';
import { fetchNotifications } from '../notifications/notificationsOperations';
import { fetchUnreadMessageCount } from '../operations';
import type { ConversationMessage } from '../types';
import { type LinkName, linkActions } from './linkReducers';

/** Openings without an answer, after which a list no longer tries. */
const MOST_ATTEMPTS = 3;
const ANSWER_TIME = 5000;

const holders: Record<LinkName, number> = { messaging: 0, notifications: 0 };

/** Until it has an answer: nobody else would ask again while the link stands. */
const surely =
  (name: LinkName, load: () => Operation): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const socket = liveSocket(name);
    const { id } = socket;
    for (let pause = 2000; ; pause = Math.min(2 * pause, 60_000)) {
      const { status } = await dispatch(load());
      if (status !== 'failed') return;
      await wait(pause);
      if (!socket.connected || socket.id !== id) return;
    }
  };

/** Loads what nobody has told of while the link was down. */
const catchUp: Record<LinkName, AppThunk> = {
  messaging: (dispatch, getState) => {
    const { accountCode = 0 } = getState().auth.data.currentUser;
    const { activeConversationId: id } = getState().conversations.data;
    void dispatch(surely('messaging', () => fetchConversations({ ifRunning: 'wait' })));
    if (id) {
      void dispatch(
        surely('messaging', () => fetchPlainConversationMessages({ accountCode, id }, { ifRunning: 'wait' })),
      );
    }
    dispatch(fetchUnreadMessageCount(true));
  },
  notifications: (dispatch) => {
    void dispatch(surely('notifications', () => fetchNotifications({ ifRunning: 'wait' })));
    dispatch(fetchUnreadMessageCount(true));
  },
};

/** A message of another organisation changes only the counts. An incomplete event makes the lists load again. */
const receive =
  (message: unknown): AppThunk =>
  (dispatch, getState) => {
    if (!isRecord<Required<ConversationMessage>>(message, 'id', 'conversationId', 'conversation')) {
      dispatch(catchUp.messaging);
      return;
    }
    const { auth, conversations } = getState();
    if (message.conversation.accountCode === auth.data.currentUser.accountCode) {
      dispatch(setIncomingMessage(message));
      dispatch(settleSent(message.conversation, [message]));
    }
    // Its page marks it as read, and asks for the counts then.
    if (message.conversationId !== conversations.data.activeConversationId) dispatch(fetchUnreadMessageCount(true));
  };

type Typing = { conversationId: number; userId: number; isTyping: boolean };

const showTyping =
  (payload: unknown): AppThunk =>
  (dispatch) => {
    if (!isRecord<Typing>(payload, 'conversationId', 'userId')) return;
    const { isTyping, ...typing } = payload;
    dispatch(isTyping ? setIsTypingTrue(typing) : setIsTypingFalse(typing));
  };

const events: Record<LinkName, Record<string, (payload: unknown) => AppThunk>> = {
  messaging: { message: receive, isTyping: showTyping },
  notifications: { newNotification: () => catchUp.notifications },
};

/**
 * The service forgets who is there whenever the link drops: each connection says so again. A token that it does not take
 * gets no answer, and then a new one is tried.
 */
const authenticate =
  (name: LinkName, refusals = 0): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const socket = liveSocket(name);
    const { id } = socket;
    const token = await dispatch(refusals ? submitRefreshToken() : accessToken());
    const isSame = () => socket.connected && socket.id === id;
    if (!isSame()) return;
    if (token) socket.emit('authentication', { token });
    setTimeout(
      () => {
        const { isAuthenticated } = getState()[name === 'messaging' ? 'sockets' : 'socketNotifications'].ui;
        if (isSame() && !isAuthenticated) void dispatch(authenticate(name, refusals + 1));
      },
      ANSWER_TIME * 2 ** refusals,
    );
  };

const open =
  (name: LinkName): AppThunk =>
  (dispatch, getState) => {
    const socket = liveSocket(name);
    const { setAuthenticated, setReconnectAttempts } = linkActions[name];
    socket.on('connect', () => void dispatch(authenticate(name)));
    socket.on('authenticated', () => {
      dispatch(setAuthenticated(true));
      dispatch(catchUp[name]);
    });
    socket.on('disconnect', () => {
      dispatch(setAuthenticated(false));
      if (name === 'messaging') dispatch(setIsTypingFalse());
    });
    for (const [event, react] of Object.entries(events[name])) {
      socket.on(event, (payload) => dispatch(react(payload)));
    }
    const { reconnectAttempts } = getState()[name === 'messaging' ? 'sockets' : 'socketNotifications'].ui;
    if (reconnectAttempts >= MOST_ATTEMPTS) return;
    dispatch(setReconnectAttempts(reconnectAttempts + 1));
    socket.connect();
  };

/** Keeps a link open until it is let go by all who hold it. */
export const holdLink =
  (name: LinkName): AppThunk<() => void> =>
  (dispatch) => {
    holders[name] += 1;
    if (holders[name] === 1) dispatch(open(name));
    return () => {
      holders[name] -= 1;
      if (holders[name]) return;
      const socket = liveSocket(name);
      socket.disconnect();
      socket.off();
      dispatch(linkActions[name].setAuthenticated(false));
    };
  };
