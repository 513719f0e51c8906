import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Keyboard } from 'react-native';

import type { CurrentUser } from '@/shared/types';
import { hasDrafts, writersKey } from '@/store/drafts';
import { connectionChange, updateProfileFulfilled } from '@/store/sharedActions';

import { askAs } from '../../../../service/askAs';
import { pass, press, renderInApp, startApp } from '../../../../tests/unit/app';
import { type EntryFormSubject, setEntryForm } from './actions';
import { EntryForms } from './components/EntryForms';
import { journalQuestion } from './journalQuestion';
import { fetchJournalEntries } from './operations';
import type { JournalEntryRecord } from './types';

jest.mock('@/shared/media/pickMedia', () => require('../../../../tests/unit/pickedPhoto'));
// Node reads files as browsers do.
jest.mock('@/shared/media/mediaForm', () => jest.requireActual('@/shared/media/mediaForm.web'));

async function startForms(email: string) {
  const app = await startApp(email);
  const { store, service } = app;
  renderInApp(<EntryForms />, store);
  await store.dispatch(fetchJournalEntries(journalQuestion(store.getState())));
  service.clearRequests();
  const writes = () => service.requests().filter(({ method }) => method !== 'GET');
  return {
    ...app,
    writes,
    body: () => JSON.parse(writes()[0]?.body ?? '{}'),
    open: (subject: EntryFormSubject) => act(async () => void store.dispatch(setEntryForm(subject))),
    entry: (id: number) =>
      store.getState().journal.data.journalEntriesData.data?.find((one) => one.id === id) as JournalEntryRecord,
    type: (name: string, text: string) => fireEvent.changeText(screen.getByPlaceholderText(name), text),
    save: () => fireEvent.press(screen.getByLabelText('Save')),
    isClosed: () => waitFor(() => expect(store.getState().journal.data.entryForm).toBeNull()),
  };
}

const BODY = /your journal entry here/i;

test('a new entry is sent once, and a refusal leaves the text where it is', async () => {
  const { service, open, type, save, writes, body, isClosed } = await startForms('ann.lee@example.test');
  await open({ page: 'My Journal' });
  type('Title', 'x');
  save();
  expect(await screen.findByText('*The title must have at least 2 characters')).toBeOnTheScreen();
  service.addRule({ method: 'GET', path: '/**', times: 0, delayMs: 60_000 });
  service.addRule({
    method: 'POST',
    path: '/me/accounts/500/journals/entries',
    status: 400,
    message: 'Too many entries today',
  });
  type('Title', 'Long day');
  fireEvent.changeText(screen.getByPlaceholderText(BODY), 'Slept well');
  fireEvent.press(screen.getByText('Allow Coach to View'));
  save();
  save();
  expect(await screen.findByText('Too many entries today')).toBeOnTheScreen();
  expect(writes()).toHaveLength(1);
  expect(screen.getByPlaceholderText(BODY)).toHaveProp('value', 'Slept well');
  service.clearRequests();
  save();
  await isClosed();
  expect(body()).toEqual({ title: 'Long day', body: 'Slept well', media: [], private: true, userId: '' });
});

/** The entry arrives, but its answer gets lost, and so does every look-up. */
async function saveInVain({ service, open, type, save }: Awaited<ReturnType<typeof startForms>>) {
  const path = '/me/accounts/500/journals/entries';
  await open({ page: 'My Journal' });
  type('Title', 'Long day');
  service.addRule({ method: 'POST', path, lose: true });
  service.addRule({ method: 'GET', path, times: 0, drop: true });
  save();
  await screen.findByText(/There was no answer/);
}

test('an entry whose answer and look-up got lost is looked for before it is sent again', async () => {
  const forms = await startForms('ann.lee@example.test');
  const { store, service, save, writes, isClosed } = forms;
  await saveInVain(forms);
  service.clearRules();
  save();
  await isClosed();
  expect(writes()).toHaveLength(1);
  expect(store.getState().journal.data.journalEntriesData.data?.[0]?.title).toBe('Long day');
});

test('what has been changed since it was sent goes out as well only when its writer knows that the first has arrived', async () => {
  const forms = await startForms('ann.lee@example.test');
  const { service, type, save, writes, isClosed } = forms;
  await saveInVain(forms);
  service.clearRules();
  type('Title', 'Long day, good day');
  save();
  expect(await screen.findByText(/earlier version of it has arrived/)).toBeOnTheScreen();
  expect(screen.getByPlaceholderText('Title')).toHaveDisplayValue('Long day, good day');
  expect(writes()).toHaveLength(1);
  save();
  await isClosed();
  expect(writes()).toHaveLength(2);
});

test('what is found to have arrived no longer stands in the form that opens next', async () => {
  const forms = await startForms('ann.lee@example.test');
  const { store, service, open, writes } = forms;
  await saveInVain(forms);
  act(() => void store.dispatch(setEntryForm(null)));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  service.clearRules();
  await open({ page: 'My Journal' });
  expect(screen.getByPlaceholderText('Title')).toHaveDisplayValue('Long day');
  await waitFor(() => expect(store.getState().drafts).toEqual({}));
  expect(screen.getByPlaceholderText('Title')).toHaveDisplayValue('');
  expect(writes()).toHaveLength(1);
});

test('an open form closes once its entry is found to have arrived', async () => {
  const forms = await startForms('ann.lee@example.test');
  const { store, service, writes, isClosed } = forms;
  await saveInVain(forms);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  service.clearRules();
  for (const isOnline of [false, true]) act(() => void store.dispatch(connectionChange(isOnline)));
  await isClosed();
  expect(writes()).toHaveLength(1);
});

test('an entry that is found a moment after its answer got lost closes its form, and one that looks the same does not', async () => {
  const forms = await startForms('ann.lee@example.test');
  const { service, open, type, save, writes, isClosed } = forms;
  const path = '/me/accounts/500/journals/entries';
  const add = async () => {
    await open({ page: 'My Journal' });
    type('Title', 'Felt good');
    save();
  };
  service.addRule({ method: 'POST', path, lose: true });
  service.addRule({ path, drop: true });
  await add();
  await isClosed();
  expect(writes()).toHaveLength(1);

  service.addRule({ method: 'POST', path, drop: true });
  await add();
  await screen.findByText(/There was no answer/);
  await pass(5000);
  expect(screen.getByPlaceholderText('Title')).toHaveDisplayValue('Felt good');
  save();
  await isClosed();
  expect(writes()).toHaveLength(3);
});

test("a coach's note goes to the athlete for whom the form was opened, tied to his workout item, and at once", async () => {
  const { service, open, save, writes, body, isClosed } = await startForms('cole.hart@example.test');
  await open({
    page: { athleteId: 13, athleteName: 'Ben Roy' },
    title: 'Back Squat',
    link: { associatedWorkoutAssignedId: 77 },
  });
  expect(screen.queryByRole('checkbox')).toBeNull();
  await pass(1000);
  service.addRule({ method: 'GET', path: '/**', times: 0, delayMs: 60_000 });
  save();
  await isClosed();
  expect(writes()[0]?.path).toBe('/accounts/500/journals/entries');
  expect(body()).toMatchObject({ title: 'Back Squat', userId: 13, private: false, associatedWorkoutAssignedId: 77 });
});

test('an entry fills its form at once, which closes without the service if nobody touches it; a newer version replaces only what is untouched', async () => {
  const { service, open, entry, type, save, body, isClosed } = await startForms('ann.lee@example.test');
  const cole = await askAs(service, 'cole.hart');
  await cole('PUT', 'accounts/500/journals/entries/901', { body: 'Hips first' });
  service.clearRequests();
  await open({ entry: entry(901) });
  expect(screen.getByPlaceholderText(BODY)).toHaveProp('value', entry(901).body);
  await waitFor(() => expect(screen.getByPlaceholderText(BODY)).toHaveProp('value', 'Hips first'));
  service.addRule({ path: '/me/accounts/500/journals/entries/901', times: 0, drop: true });
  save();
  await isClosed();

  await cole('PUT', 'accounts/500/journals/entries/902', { body: 'Knees out', title: 'Ours' });
  service.addRule({ path: '/me/accounts/500/journals/entries/902', delayMs: 1000 });
  await open({ entry: entry(902) });
  type('Title', 'Squats');
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(screen.getByPlaceholderText(BODY)).toHaveProp('value', 'Knees out');
  expect(screen.getByPlaceholderText('Title')).toHaveProp('value', 'Squats');
  service.clearRequests();
  service.addRule({ method: 'PUT', path: '/**', status: 400, message: 'Not now' });
  save();
  await press('Use Mine');
  await screen.findByText('Not now');
  // He has chosen.
  save();
  await isClosed();
  expect(body()).toEqual({ title: 'Squats' });
});

test('who left a text half changed chooses, if another phone has saved it since, but is not asked while he types', async () => {
  const { store, service, open, entry, type } = await startForms('ann.lee@example.test');
  const ann = await askAs(service, 'ann.lee');
  const save = (values: object) => ann('PUT', 'me/accounts/500/journals/entries/901', values);
  const leave = async () => {
    act(() => void store.dispatch(setEntryForm(null)));
    await pass(3000);
  };
  const shown = () => screen.getByPlaceholderText(BODY).props.value;
  await open({ entry: entry(901) });
  fireEvent.changeText(screen.getByPlaceholderText(BODY), 'Slept w');
  await leave();
  await save({ title: 'Hips' });
  await open({ entry: entry(901) });
  await waitFor(() => expect(screen.getByPlaceholderText('Title')).toHaveProp('value', 'Hips'));
  expect(shown()).toBe('Slept w');
  await leave();
  await save({ body: 'Slept badly' });
  await open({ entry: entry(901) });
  await press('Keep That');
  await waitFor(() => expect(shown()).toBe('Slept badly'));
  expect(hasDrafts(store.getState())).toBe(false);

  await leave();
  await save({ body: 'Slept' });
  service.addRule({ path: '/me/accounts/500/journals/entries/901', delayMs: 1000 });
  await open({ entry: entry(901) });
  type('Title', 'Night');
  fireEvent.changeText(screen.getByPlaceholderText(BODY), 'Slept a bit');
  await pass(3000);
  expect(shown()).toBe('Slept a bit');
});

test('a newer text that is kept shows at once, and closes the form', async () => {
  const { service, open, entry, save, writes, isClosed } = await startForms('ann.lee@example.test');
  await open({ entry: entry(901) });
  await pass(1000);
  const otherPhone = await askAs(service, 'ann.lee');
  await otherPhone('PUT', 'me/accounts/500/journals/entries/901', { body: 'Slept badly' });
  service.clearRequests();
  fireEvent.changeText(screen.getByPlaceholderText(BODY), 'Slept well');
  save();
  await press('Keep That');
  await isClosed();
  expect([entry(901).body, writes()]).toEqual(['Slept badly', []]);
});

test('who keeps a newer text keeps all else that he has changed, in a form that opens again and in one that is saved', async () => {
  const { store, service, open, entry, type, save, body, isClosed } = await startForms('ann.lee@example.test');
  const otherPhone = await askAs(service, 'ann.lee');
  const changeBoth = async (theirs: string) => {
    fireEvent.changeText(screen.getByPlaceholderText(BODY), 'Slept w');
    await otherPhone('PUT', 'me/accounts/500/journals/entries/901', { body: theirs });
  };
  await open({ entry: entry(901) });
  type('Title', 'Night');
  service.addRule({ path: '/media/upload/image', delayMs: 3000 });
  fireEvent.press(screen.getByLabelText('Add photo or video'));
  fireEvent.press(screen.getByText('Media Library'));
  await changeBoth('Slept badly');
  act(() => void store.dispatch(setEntryForm(null)));
  await open({ entry: entry(901) });
  await screen.findByText('Changed Elsewhere');
  // The photo arrives during the question.
  await pass(5000);
  await press('Keep That');
  await waitFor(() => expect(screen.getByPlaceholderText(BODY)).toHaveProp('value', 'Slept badly'));
  expect(screen.getByPlaceholderText('Title')).toHaveProp('value', 'Night');

  await changeBoth('Slept');
  service.clearRequests();
  save();
  await press('Keep That');
  await isClosed();
  expect([body(), entry(901).body]).toEqual([{ title: 'Night', media: [expect.any(Number)] }, 'Slept']);
});

test('what was typed on while a change was on its way stays, although that one is refused', async () => {
  const { store, service, open, entry, save } = await startForms('ann.lee@example.test');
  const leave = () => act(() => void store.dispatch(setEntryForm(null)));
  const body = () => screen.getByPlaceholderText(BODY);
  service.addRule({ method: 'PUT', path: '/**', delayMs: 2000, status: 400, message: 'Too long' });
  await open({ entry: entry(901) });
  fireEvent.changeText(body(), 'Slept');
  save();
  leave();
  await open({ entry: entry(901) });
  fireEvent.changeText(body(), 'Slept well');
  fireEvent.press(await screen.findByText('OK'));
  leave();
  await open({ entry: entry(901) });
  await pass(3000);
  expect(body()).toHaveProp('value', 'Slept well');
});

test('who hides an entry finds the next one hidden, until the cross, which also empties the form', async () => {
  const { store, open, type, save, writes, isClosed } = await startForms('ann.lee@example.test');
  const add = () => open({ page: 'My Journal' });
  await add();
  fireEvent.press(screen.getByText('Allow Coach to View'));
  type('Title', 'Secret');
  save();
  await isClosed();
  await add();
  expect(screen.getByRole('checkbox')).not.toBeChecked();
  type('Title', 'Secret, too');
  save();
  await isClosed();
  expect(writes().map(({ body }) => JSON.parse(body).private)).toEqual([true, true]);
  await add();
  type('Title', 'Never mind');
  fireEvent.press(screen.getByLabelText('Close'));
  expect(store.getState().drafts).toEqual({});
  await add();
  expect(screen.getByRole('checkbox')).toBeChecked();
  expect(screen.getByPlaceholderText('Title')).toHaveDisplayValue('');
  type('Title', 'For all');
  save();
  await isClosed();
  expect(JSON.parse(writes()[2]?.body ?? '').private).toBe(false);
});

test('a late answer touches its own form only, and a refusal is told after that has closed', async () => {
  const { store, service, open, type, save, writes } = await startForms('ann.lee@example.test');
  const path = '/me/accounts/500/journals/entries';
  const close = () => fireEvent.press(screen.getByLabelText('Close'));
  const add = () => open({ page: 'My Journal' });
  service.addRule({ method: 'POST', path, delayMs: 3000 });
  await add();
  type('Title', 'First');
  save();
  await waitFor(() => expect(writes()).toHaveLength(1));
  close();
  await add();
  expect(screen.getByPlaceholderText('Title')).toHaveDisplayValue('');
  type('Title', 'Second');
  await waitFor(() => expect(store.getState().journal.data.journalEntriesData.data?.[0]?.title).toBe('First'));
  expect(screen.getByPlaceholderText('Title')).toHaveProp('value', 'Second');

  service.addRule({ method: 'POST', path, delayMs: 1000, status: 400, message: 'Too many entries today' });
  save();
  await waitFor(() => expect(writes()).toHaveLength(2));
  close();
  fireEvent.press(await screen.findByText('OK'));
  await add();
  expect(screen.getByPlaceholderText('Title')).toHaveProp('value', 'Second');
});

test('an entry shows while it is sent as the iPhone has corrected it after "Save"', async () => {
  const { service, open, type, save, writes, body, isClosed } = await startForms('ann.lee@example.test');
  service.addRule({ method: 'POST', path: '/me/accounts/500/journals/entries', delayMs: 3000 });
  await open({ page: 'My Journal' });
  type('Title', 'Lnog day');
  jest.spyOn(Keyboard, 'isVisible').mockReturnValueOnce(true);
  save();
  type('Title', 'Long day');
  await waitFor(() => expect(writes()).toHaveLength(1));
  expect(body()).toMatchObject({ title: 'Long day' });
  expect(screen.getByPlaceholderText('Title')).toHaveProp('value', 'Long day');
  await isClosed();
});

test('what is pressed while an entry is sent does not turn up in the next one', async () => {
  const { store, service, open, type, save, writes, isClosed } = await startForms('ann.lee@example.test');
  service.addRule({ method: 'POST', path: '/me/accounts/500/journals/entries', delayMs: 2000 });
  await open({ page: 'My Journal' });
  type('Title', 'Long day');
  save();
  await waitFor(() => expect(writes()).toHaveLength(1));
  fireEvent.press(screen.getByText('Allow Coach to View'));
  fireEvent.press(screen.getByLabelText('Add photo or video'));
  expect(screen.queryByText('Media Library')).toBeNull();
  await isClosed();
  expect(store.getState().drafts).toEqual({});
});

test('what waits for its photo is not sent after the cross, which throws a change away, or elsewhere', async () => {
  const { store, service, open, entry, type, save, writes } = await startForms('ann.lee@example.test');
  const user = store.getState().auth.data.currentUser as CurrentUser;
  const saveWithPhoto = async (title: string) => {
    await open({ entry: entry(901) });
    service.clearRequests();
    service.addRule({ path: '/media/upload/image', delayMs: 3000 });
    type('Title', title);
    fireEvent.press(screen.getByLabelText('Add photo or video'));
    fireEvent.press(screen.getByText('Media Library'));
    await waitFor(() => expect(screen.getByLabelText('Save')).toBeEnabled());
    save();
    await act(() => jest.advanceTimersByTimeAsync(1000));
  };
  const photoCame = async () => {
    await waitFor(() => expect(writes()[0]?.status).toBe(200));
    await act(() => jest.advanceTimersByTimeAsync(1000));
    expect(writes()).toHaveLength(1);
  };
  await saveWithPhoto('Never mind');
  fireEvent.press(screen.getByLabelText('Close'));
  await photoCame();
  expect(store.getState().drafts).toEqual({});

  await saveWithPhoto('Later');
  act(() => void store.dispatch(updateProfileFulfilled({ ...user, accountCode: 700 })));
  await photoCame();
  expect(Object.keys(store.getState().drafts)).toEqual([writersKey(user, '/journals/entries/901')]);
});

test('a form that closes while it waits for its photo goes on when it opens again, and leaves the next one alone', async () => {
  const { store, service, open, type, save, writes, isClosed } = await startForms('ann.lee@example.test');
  const add = () => open({ page: 'My Journal' });
  const saveWithPhoto = async (title: string) => {
    await add();
    service.addRule({ path: '/media/upload/image', delayMs: 3000 });
    type('Title', title);
    fireEvent.press(screen.getByLabelText('Add photo or video'));
    fireEvent.press(screen.getByText('Media Library'));
    await waitFor(() => expect(screen.getByLabelText('Save')).toBeEnabled());
    save();
    await pass(1000);
  };
  const posted = () => writes().filter(({ path }) => /entries/.test(path));
  await saveWithPhoto('Long day');
  act(() => void store.dispatch(setEntryForm(null)));
  await pass(500);
  await add();
  expect(screen.getByPlaceholderText('Title')).toHaveDisplayValue('Long day');
  expect(screen.getByLabelText('Save')).toBeBusy();
  type('Title', 'Too late');
  await isClosed();
  await waitFor(() => expect(posted()).toHaveLength(1));
  expect(JSON.parse(posted()[0]?.body ?? '')).toMatchObject({ title: 'Long day', media: [expect.any(Number)] });

  await saveWithPhoto('Never mind');
  fireEvent.press(screen.getByLabelText('Close'));
  await add();
  type('Title', 'Half a tit');
  await pass(5000);
  expect(screen.getByPlaceholderText('Title')).toHaveDisplayValue('Half a tit');
  expect(screen.queryByLabelText('Remove photo')).toBeNull();
  expect(posted()).toHaveLength(1);
});

test('an entry of a workout stays, another one is deleted after a question, and a refusal is told', async () => {
  const { store, service, open, entry, type } = await startForms('ann.lee@example.test');
  const ofProgram = { ...entry(1), associatedSaveDataId: 5 };
  for (const tied of [{ entry: entry(901) }, { entry: ofProgram, isOfItem: true }]) {
    await open(tied);
    expect(screen.queryByRole('checkbox')).toBeNull();
    fireEvent.press(screen.getByLabelText('Delete entry'));
    await screen.findByText('Cannot Delete Entry');
    fireEvent.press(screen.getByText('OK'));
  }
  await open({ entry: ofProgram });
  type('Title', 'Half a tit');
  fireEvent.press(screen.getByLabelText('Delete entry'));
  service.addRule({ path: '/me/accounts/500/journals/entries/delete', status: 403, message: 'Not now' });
  fireEvent.press(await screen.findByText('Delete'));
  expect(await screen.findByText('Not now')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('OK'));
  expect([entry(1) !== undefined, hasDrafts(store.getState())]).toEqual([true, true]);

  await open({ entry: ofProgram });
  fireEvent.press(screen.getByLabelText('Delete entry'));
  fireEvent.press(await screen.findByText('Delete'));
  await waitFor(() => expect([entry(1), hasDrafts(store.getState())]).toEqual([undefined, false]));
});
