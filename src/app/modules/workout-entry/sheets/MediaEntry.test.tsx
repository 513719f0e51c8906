import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Keyboard } from 'react-native';

import type { EntryFormSubject } from '@/modules/journal/actions';
import { draftKeyOf } from '@/modules/journal/entryValues';
import type { JournalEntryRecord } from '@/modules/journal/types';
import type { WorkoutDay } from '@/modules/workouts';
import { alerts } from '@/shared/feedback/alerts';
import '@/shared/ui/sheets/OpenSheet';
import { draftWritten, hasDrafts, writersKey } from '@/store/drafts';

import { askAs } from '../../../../../service/askAs';
import { type App, pass, press, renderInApp, sent, startApp } from '../../../../../tests/unit/app';
import { JournalButtons } from '../components/JournalButtons';
import type { OpenItem } from '../openItem';
import { OpenItemContext } from '../useOpenItem';

jest.mock('@/shared/media/pickMedia', () => require('../../../../../tests/unit/pickedPhoto'));
// Node has a browser's form, and no phone's files.
jest.mock('@/platform/hasFile', () => jest.requireActual('@/platform/hasFile.web'));
jest.mock('@/shared/media/mediaForm', () => jest.requireActual('@/shared/media/mediaForm.web'));

const DAY = new Date().toISOString().slice(0, 10);

/** Without `journalEntries`, as it was before anybody noted something for it. */
function openItem({ store }: App, assignedWorkoutId = 7, journalEntries?: object[]) {
  const { currentUser } = store.getState().auth.data;
  const openItem = {
    item: { exercise: { name: 'Back Squat' }, journalEntries },
    address: { currentUser, userId: currentUser.id, assignedWorkoutId, workoutDate: DAY },
    id: `12:${assignedWorkoutId}:${DAY}`,
  } as unknown as OpenItem;
  return renderInApp(
    <OpenItemContext value={openItem}>
      <JournalButtons />
    </OpenItemContext>,
    store,
  );
}

test('a photo waits for its item until it is in the journal, be it without its caption', async () => {
  const app = await startApp('ann.lee@example.test');
  app.service.addRule({ path: '/media/upload/image', times: 2, drop: true });
  openItem(app);
  await press('Add photo or video');
  await press('Media Library');
  await press('Try Again');
  await waitFor(() => expect(alerts.items()).toHaveLength(1));
  alerts.items()[0]?.answer(true);
  screen.unmount();

  openItem(app);
  await press(/^Media/);
  fireEvent.changeText(await screen.findByLabelText('Caption'), 'Depth');
  const addInVain = async (reason: RegExp) => {
    await press('Add To Journal');
    await waitFor(() => expect(alerts.items()).toMatchObject([{ message: expect.stringMatching(reason) }]));
    alerts.items()[0]?.answer(true);
  };
  app.service.addRule({ path: '/**/journals/entries', method: 'POST', status: 400, message: 'Not now' });
  await addInVain(/waits.*\s+Not now/);
  app.service.addRule({ path: '/media/*', method: 'PUT', times: 2, drop: true });
  await addInVain(/waits.*\s+There was no answer/);

  app.service.addRule({ path: '/media/*', method: 'PUT', status: 400, message: 'Too long' });
  await press('Add To Journal');
  await screen.findByText('The caption could not be saved');
  await press('OK');
  await screen.findByRole('button', { name: 'Add photo or video' });
  const [, created] = sent(app, /journal/, 'POST');
  expect(JSON.parse(created?.body ?? '')).toMatchObject({ title: 'Back Squat', associatedWorkoutAssignedId: 7 });
  screen.unmount();
});

test('what an iPhone corrects as the sheet closes does not stand below the next photo', async () => {
  const app = await startApp('ann.lee@example.test');
  openItem(app);
  await press('Add photo or video');
  await press('Media Library');
  const caption = await screen.findByLabelText('Caption');
  jest.spyOn(Keyboard, 'isVisible').mockReturnValueOnce(true);
  fireEvent.changeText(caption, 'Dpeth');
  await press('Cancel');
  fireEvent.changeText(caption, 'Depth');
  await pass(200);
  expect(hasDrafts(app.store.getState())).toBe(false);
});

test('a photo that is being added is not added again when its item has been left meanwhile', async () => {
  const app = await startApp('ann.lee@example.test');
  openItem(app);
  await press('Add photo or video');
  await press('Media Library');
  app.service.addRule({ path: '/**/journals/entries', method: 'POST', delayMs: 5000 });
  await press('Add To Journal');
  await waitFor(() => expect(sent(app, /journal/, 'POST')).toHaveLength(1));
  screen.unmount();
  openItem(app);
  await press(/^Media/);
  fireEvent.press(await screen.findByRole('button', { name: 'Add To Journal' }));
  await screen.findByRole('button', { name: 'Add photo or video' });
  expect(sent(app, /journal/, 'POST')).toHaveLength(1);
});

test('a photo joins the entry that the coach has made for the item meanwhile, once though its answer gets lost', async () => {
  const app = await startApp('ann.lee@example.test');
  const cole = await askAs(app.service, 'cole.hart');
  const { body: day } = await cole<WorkoutDay>('GET', `accounts/500/users/12/workouts/${DAY}`);
  const id = day.workoutItems.find(({ title }) => title === 'Romanian Deadlift')?.assignedId as number;
  openItem(app, id);
  const note = { userId: 12, title: 'Deadlift', body: 'Film it', private: false, associatedWorkoutAssignedId: id };
  await cole('POST', 'accounts/500/journals/entries', note);

  await press('Add photo or video');
  await press('Media Library');
  app.service.addRule({ path: '/**/journals/entries/*', method: 'PUT', lose: true });
  app.service.addRule({ path: '/**/journals/entries/*', times: 2, drop: true });
  await press('Add To Journal');
  await waitFor(() => expect(alerts.items()).toHaveLength(1));
  alerts.items()[0]?.answer(true);
  app.service.clearRules();
  await press('Add To Journal');
  await screen.findByRole('button', { name: 'Add photo or video' });
  const { body: entries } = await cole<JournalEntryRecord[]>('GET', 'accounts/500/journals/entries/?userId=12&page=1');
  const ofItem = entries.filter(({ associatedWorkoutAssignedId }) => associatedWorkoutAssignedId === id);
  expect(ofItem).toMatchObject([{ body: 'Film it', media: [{ type: 'IMAGE' }] }]);
});

test.each([
  ['the coach has written one meanwhile', 'Chin over the bar', true],
  ['it is the one that was sent as the app ended', 'Grip gave up first', false],
])('a note that was begun opens again, unless it has arrived: %s', async (_, body, isNew) => {
  const app = await startApp('ann.lee@example.test');
  const { store } = app;
  const form = () => store.getState().journal.data.entryForm;
  openItem(app);
  await press('Journal');
  const begun = form() as EntryFormSubject;
  const key = writersKey(store.getState().auth.data.currentUser, draftKeyOf(begun));
  act(() => void store.dispatch(draftWritten({ key, draft: { id: '1', values: { body: 'Grip gave up first' } } })));
  screen.unmount();

  openItem(app, 7, [{ id: 3, body, media: [] }]);
  await press('Journal');
  expect(form()).toEqual(isNew ? begun : { entry: expect.objectContaining({ id: 3 }), isOfItem: true });
  expect(hasDrafts(store.getState())).toBe(isNew);
});
