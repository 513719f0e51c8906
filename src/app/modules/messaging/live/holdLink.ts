import { accessToken, submitRefreshToken } from '@/modules/auth';
import { liveSocket } from '@/platform/liveSocket';
import { readAs } from '@/platform/schema';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';

import { setIncomingMessage, setIsTypingFalse, setIsTypingTrue } from '../conversations/conversationsActions';
import { heldConversation } from '../conversations/conversationsReducer';
import { settleSent } from '../conversations/sendMessage';
import { fetchUnreadMessageCount } from '../operations';
import { LiveMessage, LiveTyping } from '../types';
import { catchUp, reload } from './catchUp';
import { type LinkName, linkActions } from './linkReducers';
import { endTyping } from './tellTyping';

/** After so many openings in vain, the link is no longer tried. */
const MOST_ATTEMPTS = 3;
const ANSWER_TIME = 5000;

const holders: Record<LinkName, number> = { messaging: 0, notifications: 0 };
const openings: { [Name in LinkName]?: ReturnType<typeof setTimeout> } = {};

const linkOf = (name: LinkName, state: RootState) => state[name === 'messaging' ? 'sockets' : 'socketNotifications'].ui;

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
      dispatch(reload('messaging'));
      return;
    }
    if ((message.conversation?.accountCode || accountCode) === accountCode) {
      const conversation = { ...held, accountCode, unreadMessages: message.userId !== userId };
      dispatch(setIncomingMessage({ ...message, conversation }));
      dispatch(settleSent(conversation.id, [message]));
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
  notifications: { newNotification: () => reload('notifications') },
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
        if (isSame() && !linkOf(name, getState()).isAuthenticated) void dispatch(authenticate(name, refusals + 1));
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
      dispatch(catchUp(name));
      if (name === 'messaging') dispatch(endTyping());
    });
    socket.on('disconnect', () => {
      dispatch(setAuthenticated(false));
      if (name === 'messaging') dispatch(setIsTypingFalse());
    });
    for (const [event, react] of Object.entries(events[name])) {
      socket.on(event, (payload) => dispatch(react(payload)));
    }
    const { reconnectAttempts } = linkOf(name, getState());
    if (reconnectAttempts >= MOST_ATTEMPTS) return;
    socket.connect();
    // Who leaves the page earlier has not waited in vain.
    openings[name] = setTimeout(() => {
      if (!linkOf(name, getState()).isAuthenticated) dispatch(setReconnectAttempts(reconnectAttempts + 1));
    }, ANSWER_TIME);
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
      clearTimeout(openings[name]);
      if (name === 'messaging') dispatch(endTyping());
      const socket = liveSocket(name);
      socket.disconnect();
      socket.off();
      dispatch(linkActions[name].setAuthenticated(false));
    };
  };
