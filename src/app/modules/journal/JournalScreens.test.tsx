import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { pass, press, renderPage, sent, startApp } from '../../../../tests/unit/app';
import { setCurrentPage } from './actions';
import { EntryForms } from './components/EntryForms';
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
