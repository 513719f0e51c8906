import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { connectionChange } from '@/store/sharedActions';

import { press, renderInApp, startApp } from '../../../../tests/unit/app';
import { DocumentScreens } from './DocumentScreens';
import type { DocumentItem } from './types';

const Menu = createNativeStackNavigator();

async function startDocuments() {
  const app = await startApp('ann.lee@example.test');
  renderInApp(
    <Menu.Navigator>
      <Menu.Screen component={DocumentScreens} name="Documents and Links" />
    </Menu.Navigator>,
    app.store,
  );
  await screen.findByRole('button', { name: 'Lifting' });
  return app;
}

const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Search for a document'), text);
const isListed = (name: string) => screen.queryByRole('button', { name }) !== null;

test('a search that is closed leaves the whole folder, also when it is opened again', async () => {
  await startDocuments();
  await press('Lifting');
  await screen.findByRole('button', { name: 'Squat Checklist' });
  await press('Search');
  type('SQUAT');
  await waitFor(() => expect(isListed('Warm-Up Before Lifting')).toBe(false));
  await press('Close search');
  await waitFor(() => expect(isListed('Warm-Up Before Lifting')).toBe(true));
  await press('Search');
  expect([isListed('Squat Checklist'), isListed('Warm-Up Before Lifting')]).toEqual([true, true]);
});

test('what matches on stays while the next answer is on its way', async () => {
  const { service } = await startDocuments();
  await press('Search');
  type('lif');
  await waitFor(() => expect(isListed('Warm-Up Before Lifting')).toBe(true));
  service.addRule({ path: '/accounts/500/documents', delayMs: 1000, status: 200, body: [] });
  type('lifting w');
  expect([isListed('Lifting'), isListed('Warm-Up Before Lifting')]).toEqual([false, false]);
  type('lifting');
  expect([isListed('Lifting'), isListed('Warm-Up Before Lifting')]).toEqual([true, true]);
});

test('without a network the list stays, and says so', async () => {
  const { store } = await startDocuments();
  act(() => void store.dispatch(connectionChange(false)));
  expect(screen.getByText('Unavailable while offline')).toBeOnTheScreen();
  expect(isListed('Lifting')).toBe(true);
});

test('a link opens without its beginning, and one that leads nowhere says so', async () => {
  const { service, store } = await startDocuments();
  const links = ['www.gym.example/plan', '', 'ann@gym.example'].map((url, id) => ({
    id,
    type: 2,
    name: `Link ${id}`,
    url,
  }));
  service.addRule({ path: '/accounts/500/documents', status: 200, body: links as DocumentItem[] });
  await press('Search');
  await press('Link 0');
  expect(store.getState().shared.data.embeddedUrl).toBe('https://www.gym.example/plan');
  for (const name of ['Link 1', 'Link 2']) {
    await press(name);
    expect(await screen.findByText('This link has no valid address.')).toBeOnTheScreen();
    await press('OK');
  }
});
