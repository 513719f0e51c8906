import { authedClient, readAnswer } from '@/platform/http';
import { id, list, orNull, record } from '@/platform/schema';
import type { LivePages } from '@/store/livePages';
import { loadFrom, withPage } from '@/store/loadFrom';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk, Operation } from '@/store/serverOperation';

import { fetchConversations, fetchPlainConversationMessages } from '../conversations/conversationsOperations';
import { conversationPath, conversationsOf, messagesOf } from '../conversations/conversationsReducer';
import { notificationsActions } from '../notifications/notificationsActions';
import { notificationsQuestion } from '../notifications/notificationsOperations';
import { fetchUnreadMessageCount } from '../operations';
import type { LinkName } from './linkReducers';

const Row = record({ id, latestMessage: orNull(record({ id })) });
type Row = { id: number; latestMessage?: { id: number } | null };
type List = {
  held: LivePages<Row>;
  load: Operation;
  /** The path of its newest row alone. */
  newest: string;
};

/** What each link tells of. */
const listsOf: Record<LinkName, (state: RootState) => List[]> = {
  messaging: ({ auth, conversations }) => {
    const { accountCode = 0 } = auth.data.currentUser;
    const list: List = {
      held: conversations.data.conversations,
      load: fetchConversations(conversationsOf(accountCode), 1, 'wait'),
      newest: '/me/conversations?page=1&pageSize=1',
    };
    const id = conversations.data.activeConversationId;
    if (!id) return [list];
    const messages: List = {
      held: conversations.data.plainConversationMessages,
      load: fetchPlainConversationMessages(messagesOf({ accountCode, id }), 1, 'wait'),
      newest: `${conversationPath({ accountCode, id })}/messages?page=1&pageSize=1`,
    };
    return [list, messages];
  },
  notifications: (state) => {
    const question = notificationsQuestion(state);
    return [
      {
        held: state.notifications.data.notifications,
        load: loadFrom(notificationsActions.fetchNotifications, question, { page: 1, ifRunning: 'wait' }),
        newest: withPage(question.replace(/pageSize=\d+/, 'pageSize=1'), 1),
      },
    ];
  },
};

/** Loads all of it anew. */
export const reload =
  (name: LinkName): AppThunk =>
  (dispatch, getState) => {
    for (const { load } of listsOf[name](getState())) void dispatch(load);
    void dispatch(fetchUnreadMessageCount());
  };

/** So long (ms) after its answer only newer rows can be missing. */
const YOUNG = 10_000;

const isSameRow = (one?: Row, other?: Row) =>
  one?.id === other?.id && one?.latestMessage?.id === other?.latestMessage?.id;

/** A page that opens has just asked itself, and mostly lacks nothing: the newest row tells. */
const catchUpList =
  (name: LinkName, { held: { data, at = 0, isLoading, isAhead }, newest }: List): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // What could not be loaded its page asks for again.
    if (!data && !isLoading) return;
    if (data && !isLoading && !isAhead && Date.now() - at < YOUNG) {
      const rows = await authedClient.get(newest).then(
        (answer) => readAnswer(list(Row), answer),
        () => undefined,
      );
      if (rows && isSameRow(rows[0], data[0])) return;
    }
    // By now another conversation may show.
    const now = listsOf[name](getState()).find((one) => one.newest === newest);
    if (now) await dispatch(now.load);
  };

/** Loads what has come while the link was down. */
export const catchUp =
  (name: LinkName): AppThunk =>
  (dispatch, getState) => {
    for (const list of listsOf[name](getState())) void dispatch(catchUpList(name, list));
    void dispatch(fetchUnreadMessageCount());
  };
