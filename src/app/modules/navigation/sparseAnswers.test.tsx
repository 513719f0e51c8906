import { act, screen, waitFor } from '@testing-library/react-native';

import { submitEmail } from '@/modules/auth/registration';
import { switchAccounts } from '@/modules/auth/switchAccounts';
import { removeIssues, saveIssue } from '@/modules/body-map/operations';
import { postRequest, postValuesOf } from '@/modules/feed/entryForm';
import {
  createFeedComment,
  createFeedPost,
  deleteFeedEntry,
  editFeedEntry,
  fistBumpFeedEntry,
} from '@/modules/feed/entryOperations';
import type { FeedPost } from '@/modules/feed/types';
import { completeHabit, uncompleteHabit } from '@/modules/habits/operations';
import {
  createJournalEntryComment,
  deleteJournalEntryComment,
  editJournalEntryComment,
} from '@/modules/journal/commentOperations';
import { createJournalEntry, deleteJournalEntry, updateJournalEntry } from '@/modules/journal/operations';
import { setRecipientType, setSelectedActiveRecipients } from '@/modules/messaging/conversations/conversationsActions';
import {
  createNewConversation,
  deleteConversations,
  markAsRead,
  muteNotifications,
} from '@/modules/messaging/conversations/conversationsOperations';
import { sendMessage } from '@/modules/messaging/conversations/sendMessage';
import {
  deleteNotifications,
  switchNotificationTypeSetting,
  updateNotification,
} from '@/modules/messaging/notifications/notificationsOperations';
import { requestDeletion } from '@/modules/profile/deletion';
import { disconnectAccount } from '@/modules/profile/linkedAccounts';
import { updateCommunicationSettings, updateProfile } from '@/modules/profile/operations';
import { createMaxRecordForExercise, setMaxAsActive, setMaxAsArchived } from '@/modules/records/maxesOperations';
import { submitSupport } from '@/modules/support/operations';
import {
  addNewDeviceConnection,
  deleteDeviceConnections,
  updateUserInfoForWearableIntegration,
} from '@/modules/wearables/operations';
import { shownDay } from '@/modules/workouts';
import { chooseDate } from '@/modules/workouts/calendar/useOpenDate';
import { submitOptOut } from '@/modules/workouts/operations';
import { completeOrSkipWorkout, completeProgramAndRefreshData } from '@/modules/workouts/programs/programOperations';
import { alerts } from '@/shared/feedback/alerts';
import { openPage } from '@/shared/navigation/openPage';
import { type PageName, type PageParams, stacks } from '@/shared/navigation/pages';
import { setSharedAthlete } from '@/shared/state/actions';
import { addDays } from '@/shared/time/calendarDays';
import { today } from '@/shared/time/dates';
import type { CurrentUser } from '@/shared/types';
import { type Creation, create } from '@/store/creation';
import { enqueue } from '@/store/enqueue';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk, Outcome } from '@/store/serverOperation';

import { askAs } from '../../../../service/askAs';
import { type App, openPages, pass, press, renderInApp, signIn, startApp } from '../../../../tests/unit/app';
import { MainStack } from './MainStack';

jest.mock('@/platform/deviceId', () => ({ deviceId: async () => 'this phone' }));
jest.mock('@/platform/healthSource', () => jest.requireActual('@/platform/healthSource.web'));

const ANN = { id: 12, first: 'Ann', last: 'Lee', pic: '', gradientColors: [] };
const post = { postId: 1, commentId: 51, replyId: 52 };
/** What a page needs to know, or what is pressed on the one before to come there. */
const ways: { [Name in PageName]?: PageParams[Name] | RegExp } = {
  WorkoutEntry: /^Back Squat/,
  WorkoutHistory: /^Exercise history/,
  ImportedDataSelection: /^Countermovement Jump/,
  SingleFeedPostScreen: post,
  EditPostScreen: post,
  MainFeedEditScreen: post,
  EditFeedPostCommentScreen: post,
  EditFeedPostCommentReplyScreen: post,
  SelectEditGroupsModal: post,
  ProgramSessions: /^Winter Strength/,
  ProgramDay: /^Week 2/,
  ConversationScreen: { conversationId: 1 },
  ShowParticipantsScreen2: { conversationId: 1 },
  NotificationDetails: { notificationId: 1, accountCode: 500 },
  SingleJournalEntryScreen: { entryId: 1 },
  EditJournalEntryCommentScreen: { entryId: 1, commentId: 1 },
  MaxHistory: { exerciseId: 201, exerciseName: 'Back Squat' },
  FolderDocuments: { folderId: 1, name: 'Folder' },
};

/** What no page may say. */
const broken = /could not be shown|undefined|NaN|Invalid Date|\[object/;
/** Coaches have no notifications in the demo data. */
const missing = /could not be loaded|no longer available$|went wrong/;
const textsLike = (odd: RegExp) => screen.queryAllByText(odd).map(({ props }) => String(props.children));

/** Opens every page. Gives those that say something odd. */
async function openAll({ store }: App, odd: RegExp, hasRows: boolean) {
  const found: Record<string, string[]> = {};
  for (const name of Object.values(stacks).flatMap((pages) => Object.keys(pages)) as PageName[]) {
    const way = ways[name];
    if (name === 'ImportedIntegrations') act(() => store.dispatch(chooseDate(addDays(today(), -1))));
    if (way instanceof RegExp && hasRows) await press(way);
    else act(() => openPage(name, (way instanceof RegExp ? undefined : way) as never));
    await pass(300);
    const texts = textsLike(odd);
    if (texts.length) found[openPages().join(' > ')] = texts;
  }
  return found;
}

/** Opens every item of the day. */
async function stepThrough({ store }: App, odd: RegExp) {
  act(() => store.dispatch(chooseDate(today())));
  act(() => openPage('Workouts'));
  await press(/^Readiness/);
  const [, ...items] = shownDay(store.getState())?.sections.flat() ?? [];
  expect(items.length).toBeGreaterThan(10);
  for (const { title } of items) {
    await pass(700);
    expect([store.getState().workouts.data.currentWorkoutItem?.title, ...textsLike(odd)]).toEqual([title]);
    if (title !== items.at(-1)?.title) await press('Next item');
  }
}

test.each(['ann.lee', 'cole.hart'])('every page shows with the least that the service may send (%s)', async (user) => {
  const app = await startApp();
  const { store, service } = app;
  service.addRule({ path: '/**', times: 0, sparse: true });
  await signIn(app, `${user}@example.test`);
  if (store.getState().auth.data.currentUser.admin) store.dispatch(setSharedAthlete(ANN));
  renderInApp(<MainStack />, store);
  const odd = new RegExp(`${broken.source}|${missing.source}`);
  expect(await openAll(app, odd, true)).toEqual({});
  await stepThrough(app, odd);
});

test('no page breaks where the service sends nothing', async () => {
  const app = await startApp('ann.lee@example.test');
  app.service.addRule({ method: 'GET', path: '/**', times: 0, status: 200, body: null });
  renderInApp(<MainStack />, app.store);
  expect(await openAll(app, broken, false)).toEqual({});
});

test('new things show their writer, though the answer may hold only their own columns', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  const ann = await askAs(service, 'ann.lee');
  const posts = '/accounts/500/feed/posts';
  const entries = '/me/accounts/500/journals/entries';
  const entry = { id: 901, userId: 12, comments: [] };
  const text = { text: 'So', medium: undefined };
  const cases: [path: string, body: object, Creation][] = [
    [posts, { postText: 'So' }, createFeedPost({ postText: 'So' })],
    [`${posts}/1/comments`, { postText: 'So' }, createFeedComment({ postId: 1 }, text)],
    [entries, { title: 'So' }, createJournalEntry('My Journal', { title: 'So' })],
    [`${entries}/901/comments`, { commentText: 'So' }, createJournalEntryComment(entry, text)],
  ];
  for (const [path, body, creation] of cases) {
    const { body: made } = await ann<{ id: number }>('POST', path.slice(1), body);
    service.addRule({ method: 'POST', path, status: 200, body: { ...body, id: made.id, userId: 12 } });
    expect(JSON.stringify(await store.dispatch(create(creation)))).toContain('Ann Lee');
  }
});

type Change = (state: RootState) => AppThunk<Promise<unknown>>;

const SQUAT = { userId: 12, exerciseId: 201 };
const comment = { text: 'Well done', medium: undefined };
const me = ({ auth }: RootState) => auth.data.currentUser as CurrentUser;
const first = <Row,>(rows: Row[] | undefined) => rows?.[0] as Row;
const habitDay = () => ({ accountCode: 500, userId: 12, day: today() });
const subject = (state: RootState) => ({ currentUser: me(state), userId: 12 });
const issue = () => ({ bodyPart: 'hip-left', severity: 4, reportedDate: today() });
const newest = ({ journal }: RootState) => first(journal.data.journalEntriesData.data);
const conversation = { accountCode: 500, id: 1 };
const addressOf = (title: string) => (state: RootState) => ({
  currentUser: me(state),
  userId: 12,
  accountCode: 500,
  workoutDate: today(),
  assignedWorkoutId: shownDay(state)
    ?.sections.flat()
    .find((item) => item.title === title)?.assignedId,
});

/** What a user can change, on the pages where it shows. */
const changes: { [Name in PageName]?: Record<string, Change> } = {
  Feed: {
    'a post': () => create(createFeedPost({ postText: 'Hello' })),
    'a fist bump': () => fistBumpFeedEntry({ postId: 6 }, false),
  },
  SingleFeedPostScreen: {
    'a comment': () => create(createFeedComment({ postId: 1 }, comment)),
    'a reply': () => create(createFeedComment({ postId: 1, commentId: 51 }, comment)),
    'a change of a post': () =>
      editFeedEntry({ postId: 1 }, (held) => postRequest({ ...postValuesOf(held as FeedPost), text: 'Changed' })),
    'a deleted reply': () => deleteFeedEntry(post),
  },
  Journal: {
    'an entry': () => create(createJournalEntry('My Journal', { title: 'Slept well', private: false })),
    'its comment': (state) => create(createJournalEntryComment(newest(state), comment)),
    'a change of the comment': (state) =>
      editJournalEntryComment(newest(state), first(newest(state).comments).id, async () => ({ text: 'So', media: [] })),
    'no comment': (state) => deleteJournalEntryComment(newest(state), first(newest(state).comments).id),
    'a change of the entry': (state) => updateJournalEntry(newest(state), { title: 'Slept badly' }),
    'no entry': (state) => deleteJournalEntry(newest(state).id),
  },
  Messaging: {
    'a conversation': () => async (dispatch) => {
      dispatch(setRecipientType('Users'));
      dispatch(setSelectedActiveRecipients([101]));
      openPage('ConversationScreen');
      return dispatch(createNewConversation(false));
    },
    'a message': () => sendMessage(conversation, { text: 'Ready' }),
    'a muted conversation': () => muteNotifications(conversation, true),
    'a read conversation': () => markAsRead([1]),
    'no conversation': () => deleteConversations([3]),
    'a read notification': () => updateNotification({ accountCode: 500, id: 1 }, true),
    'no notification': () => deleteNotifications([{ accountCode: 500, id: 3 }]),
  },
  Workouts: {
    'a result': (state) => async (dispatch) => {
      const about = { [String(addressOf('Body Weight')(state).assignedWorkoutId)]: 'Body Weight' };
      dispatch(enqueue('submitWorkoutItem', { ...addressOf('Body Weight')(state), data: { primary1: '150' }, about }));
    },
    'an exercise left out': (state) => submitOptOut(addressOf('Back Squat')(state), 3),
  },
  MaxHistory: {
    'a max': () =>
      create(createMaxRecordForExercise(SQUAT, { day: today(), isCurrent: true, values: { weight: 215, reps: 1 } })),
    'an older max': ({ maxes }) => setMaxAsActive(SQUAT, maxes.data.maxHistory.data?.at(-1)?.id ?? 0),
    'no max': ({ maxes }) => setMaxAsArchived(SQUAT, maxes.data.maxHistory.data?.at(-1)?.id ?? 0),
  },
  HabitScreen: {
    'a habit': ({ habit }) => completeHabit(habitDay(), first(habit.data.habits.data)),
    'the habit undone': ({ habit }) => uncompleteHabit(habitDay(), first(habit.data.habits.data)),
  },
  ProgramLibrary: {
    'a session': (state) => completeOrSkipWorkout(me(state), 12, 1, 3, 'Completed', []),
    'a program': (state) => completeProgramAndRefreshData(me(state), 12, 1),
  },
  BodyMapScreen: {
    'a body report': (state) => async (dispatch) => void dispatch(saveIssue(subject(state), issue())),
    'no body report': (state) => async (dispatch) => dispatch(removeIssues(subject(state), today(), [issue()])),
  },
  Wearables: {
    'this phone': () => addNewDeviceConnection(),
    'shared health data': () => updateUserInfoForWearableIntegration({ isShared: false }),
    'no phone': () => deleteDeviceConnections(),
  },
  Settings: {
    'dark mode': () => updateProfile({ userSkin: { darknessMode: true } }),
    'fewer mails': () =>
      updateCommunicationSettings({ coachEmails: false, feedPrPosts: true, textMessages: false, workoutEmails: true }),
    'fewer notifications': () =>
      switchNotificationTypeSetting({ notificationKey: 1, notificationShortName: 'feedPost' }, false),
    'an unlinked account': () => disconnectAccount('google'),
    'a question': () => create(submitSupport({ subject: 'Feed', body: 'Why?', page: 'Feed' })),
    'a deletion': () => requestDeletion(true),
    'a change of mind': () => requestDeletion(false),
    'a forgotten password': () => submitEmail({ email: 'ann.lee@example.test' }),
    'another organisation': () => switchAccounts(700),
  },
};

/** Nobody can look whether these have arrived. */
const unseen = ['a question', 'a forgotten password'];

test.each(['', 'OK', null, 'no answer'])('each change that gets %j is done, once', async (body) => {
  const isLost = body === 'no answer';
  const rule = isLost ? ({ lose: true } as const) : ({ times: 0, status: 200, body, done: true } as const);
  const app = await startApp('ann.lee@example.test');
  const { store, service } = app;
  renderInApp(<MainStack />, store);
  for (const [page, all] of Object.entries(changes)) {
    act(() => openPage(page as PageName, ways[page as PageName] as never));
    await pass(1000);
    for (const [name, change] of Object.entries(all)) {
      service.clearRequests();
      service.clearRules();
      for (const method of ['POST', 'PUT', 'PATCH', 'DELETE']) service.addRule({ method, path: '/**', ...rule });
      let status: string | undefined;
      void store.dispatch(change(store.getState())).then((outcome) => {
        status = (outcome as Outcome<unknown> | undefined)?.status ?? 'done';
      });
      const isOver = () => expect([status, store.getState().network.actionQueue]).toEqual([expect.any(String), []]);
      await waitFor(isOver, { timeout: 60_000 });
      await pass(1000);
      const writes = service.requests().filter(({ method }) => method !== 'GET');
      const twice = writes.length - new Set(writes.map(({ method, path, body }) => `${method} ${path} ${body}`)).size;
      const told = alerts.items().filter(({ title }) => title !== 'Delete Account');
      for (const alert of alerts.items()) act(() => alert.answer(true));
      expect([name, status, Boolean(writes.length), twice, ...told, ...textsLike(broken)]).toEqual([
        name,
        isLost && unseen.includes(name) ? 'failed' : 'done',
        true,
        isLost ? expect.any(Number) : 0,
      ]);
    }
  }
});
