import { screen } from '@testing-library/react-native';

import { press, renderPage, startApp } from '../../../../tests/unit/app';
import { setCurrentPage } from './actions';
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
