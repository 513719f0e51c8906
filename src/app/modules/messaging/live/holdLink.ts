import { accessToken, submitRefreshToken } from '@/modules/auth';
import { liveSocket } from '@/platform/liveSocket';
import { readAs } from '@/platform/schema';
import { wait } from '@/platform/wait';
import type { AppThunk, Operation } from '@/store/serverOperation';

import { setIncomingMessage, setIsTypingFalse, setIsTypingTrue } from '../conversations/conversationsActions';
import { fetchConversations, fetchPlainConversationMessages } from '../conversations/conversationsOperations';
import { heldConversation } from '../conversations/conversationsReducer';
import { settleSent } from '../conversations/sendMessage';
import { fetchNotifications } from '../notifications/notificationsOperations';
import { fetchUnreadMessageCount } from '../operations';
import { LiveMessage, LiveTyping } from '../types';
import { type LinkName, linkActions } from './linkReducers';

/** After so many openings in vain, the link is no longer tried. */
const MOST_ATTEMPTS = 3;
const ANSWER_TIME = 5000;

const holders: Record<LinkName, number> = { messaging: 0, notifications: 0 };

/** Tries until there is an answer: nothing else would ask again while the link is open. */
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

/** Loads what has changed while the link was down. */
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
    void dispatch(fetchUnreadMessageCount());
  },
  notifications: (dispatch) => {
    void dispatch(surely('notifications', () => fetchNotifications({ ifRunning: 'wait' })));
    void dispatch(fetchUnreadMessageCount());
  },
};

/** Messages of other organisations change only the counts. After an incomplete event the lists load again. */
const receive =
  (payload: unknown): AppThunk =>
  (dispatch, getState) => {
    const message = readAs(LiveMessage, payload);
    const { auth, conversations } = getState();
    const { id: userId, accountCode = 0 } = auth.data.currentUser;
    // The event may show it as the sender sees it.
    const held = heldConversation(conversations.data, message?.conversationId) ?? message?.conversation;
    if (!message || !held) {
      dispatch(catchUp.messaging);
      return;
    }
    if ((message.conversation?.accountCode || accountCode) === accountCode) {
      const conversation = { ...held, accountCode, unreadMessages: message.userId !== userId };
      dispatch(setIncomingMessage({ ...message, conversation }));
      dispatch(settleSent(conversation, [message]));
    }
    // The open conversation's page marks it as read, and then asks for the counts.
    if (message.conversationId !== conversations.data.activeConversationId) void dispatch(fetchUnreadMessageCount());
  };

const showTyping =
  (payload: unknown): AppThunk =>
  (dispatch) => {
    const event = readAs(LiveTyping, payload);
    if (!event) return;
    const { isTyping, ...typing } = event;
    dispatch(isTyping ? setIsTypingTrue(typing) : setIsTypingFalse(typing));
  };

const events: Record<LinkName, Record<string, (payload: unknown) => AppThunk>> = {
  messaging: { message: receive, isTyping: showTyping },
  notifications: { newNotification: () => catchUp.notifications },
};

/**
 * Every new connection has to sign in, as the service forgets it when the link drops. A refused token gets no answer:
 * then a new one is tried.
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

/** Keeps a link open until all who hold it have let it go. */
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
