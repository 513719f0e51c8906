import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ScrollView } from 'react-native';

import { MainStack } from '@/modules/navigation/MainStack';
import { openPage } from '@/shared/navigation/openPage';

import { askAs } from '../../../../service/askAs';
import { pass, press, renderInApp, renderPage, sent, startApp } from '../../../../tests/unit/app';
import { setCurrentPage } from './actions';
import { EntryForms } from './components/EntryForms';
import { journalQuestion } from './journalQuestion';
import { fetchJournalEntries } from './operations';
import { Journal } from './screens/Journal';

test('where all entries of the first page are private, another try asks for the next one', async () => {
  const { store, service } = await startApp('cole.hart@example.test');
  const path = '/accounts/500/journals/entries';
  const hidden = Array.from({ length: 50 }, (_, id) => ({ id: 10_000 + id, private: true }));
  service.addRule({ path, status: 200, body: hidden });
  service.addRule({ path, status: 500 });
  store.dispatch(setCurrentPage('All Athletes'));
  renderPage(Journal, store);
  await screen.findByText('More could not be loaded.');
  // The page before is asked for, too: rows may have moved up into it.
  service.addRule({ path, status: 200, body: [], times: 2 });
  await press('Try Again');
  await screen.findByText('No Journal Entries Found');
});

const JournalWithForms = () => (
  <>
    <Journal />
    <EntryForms />
  </>
);

test('an entry whose form closes before the answer shows as being sent', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderPage(JournalWithForms, store);
  await screen.findByText('Morning Run');
  service.addRule({ method: 'POST', path: '/me/accounts/500/journals/entries', delayMs: 3000 });
  await press('Add an entry');
  fireEvent.changeText(await screen.findByPlaceholderText('Title'), 'long day');
  await press('Save');
  await waitFor(() => expect(sent({ service }, /entries$/, 'POST')).toHaveLength(1));
  await press('Close');
  await screen.findByText('Sending…');
  expect(screen.getAllByText('Long Day')).toHaveLength(1);
  await pass(4000);
  expect(screen.queryByText('Sending…')).toBeNull();
  expect(screen.getAllByText('Long Day')).toHaveLength(1);
});

test('the journal scrolls to a new entry of its reader, but not where a note of somebody else comes or goes', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderPage(Journal, store);
  await screen.findByText('Morning Run');
  const { scrollTo } = screen.UNSAFE_getAllByType(ScrollView)[0]?.instance ?? {};
  const first = () => store.getState().journal.data.journalEntriesData.data?.[0];
  const scrolls = async (writer: string, method: string, path: string, body: object) => {
    scrollTo.mockClear();
    const before = first();
    await (await askAs(service, writer))(method, path, body);
    await act(() => store.dispatch(fetchJournalEntries(journalQuestion(store.getState()))));
    await pass(1000);
    expect(first()).not.toBe(before);
    return scrollTo.mock.calls.length > 0;
  };
  const entries = 'accounts/500/journals/entries';
  expect(await scrolls('ann.lee', 'POST', `me/${entries}`, { title: 'Mine' })).toBe(true);
  expect(await scrolls('cole.hart', 'POST', entries, { title: 'Note', userId: 12 })).toBe(false);
  const journalEntryIds = [first()?.id];
  expect(await scrolls('cole.hart', 'PATCH', `me/${entries}/delete`, { journalEntryIds })).toBe(false);
});

test('opened again at its top, the journal shows what others have written meanwhile, but not further down', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  const cole = await askAs(service, 'cole.hart');
  renderInApp(<MainStack />, store);
  const visit = async (title: string) => {
    act(() => openPage('WorkoutLanding'));
    await cole('POST', 'accounts/500/journals/entries', { title, userId: 12 });
    await pass(3000);
    act(() => openPage('Journal'));
  };
  act(() => openPage('Journal'));
  await screen.findByText('Strong Week');
  await visit('Well Done');
  const entry = await screen.findByText('Well Done');
  const size = { height: 800, width: 390 };
  const down = { contentOffset: { x: 0, y: 500 }, contentSize: size, layoutMeasurement: size };
  fireEvent.scroll(entry, { nativeEvent: down });
  await visit('And Rest');
  await pass(3000);
  expect(screen.queryByText('And Rest')).toBeNull();
});
