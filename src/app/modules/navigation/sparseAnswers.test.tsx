import { act, screen } from '@testing-library/react-native';

import { createFeedComment } from '@/modules/feed/entryOperations';
import { createJournalEntryComment } from '@/modules/journal/commentOperations';
import { createJournalEntry } from '@/modules/journal/operations';
import { openPage } from '@/shared/navigation/openPage';
import { create } from '@/store/creation';

import { press, renderInApp, signIn, startApp } from '../../../../tests/unit/app';
import { MainStack } from './MainStack';

/** What is read by schemas. */
const paths = [
  '/me',
  '/me/accounts/*/workouts/*',
  '/me/accounts/*/workouts/*/items/**',
  '/accounts/*/feed/**',
  '/me/accounts/*/journals/**',
];

test('records without all that is empty, and with numbers as texts, show and can be answered', async () => {
  const app = await startApp();
  const { store, service } = app;
  for (const path of paths) service.addRule({ path, times: 0, sparse: true });
  await signIn(app, 'ann.lee@example.test');
  renderInApp(<MainStack />, store);
  const comment = { text: 'Well done', medium: undefined };
  const isDone = { status: 'done' };

  await press('Workouts');
  await press(/^Body Weight/);
  await screen.findByLabelText(/^Body Weight/);

  act(() => openPage('Feed'));
  await screen.findByText('First outdoor session of the year. ', { exact: false });
  const [post] = store.getState().feed.data.feed.data ?? [];
  const postId = post?.id ?? 0;
  expect(await store.dispatch(create(createFeedComment({ postId }, comment)))).toMatchObject(isDone);
  act(() => openPage('SingleFeedPostScreen', { postId }));
  await screen.findByText('Well done');

  const written = await store.dispatch(create(createJournalEntry('My Journal', { title: 'Slept well' })));
  expect(written).toMatchObject(isDone);
  const entry = written.status === 'done' ? written.result : undefined;
  if (!entry) return;
  expect(await store.dispatch(create(createJournalEntryComment(entry, comment)))).toMatchObject(isDone);
  act(() => openPage('SingleJournalEntryScreen', { entryId: entry.id }));
  await screen.findByText('Slept Well');
});
