import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { MainStack } from '@/modules/navigation/MainStack';
import { openPage } from '@/shared/navigation/openPage';
import type { PageName } from '@/shared/navigation/pages';
import type { MediaItem } from '@/shared/types';

import { openPages, renderInApp, startApp } from '../../../../tests/unit/app';
import {
  feedActions,
  setGlobalSearchTerm,
  setIsFeedShowing,
  setSelectedFilterGroupsRedux,
  setSelectedPin,
} from './actions';
import { fetchFeedPostById } from './operations';

const photo = { id: 9, type: 'IMAGE', mediaUrl: '/photo.jpg' } as MediaItem;

async function startFeed() {
  const app = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, app.store);
  act(() => openPage('Feed'));
  await screen.findByRole('button', { name: 'Filter by group' });
  const press = (name: string) => act(() => fireEvent.press(screen.getByRole('button', { name })));
  const open = (page: PageName) => act(() => openPage(page));

  return { ...app, press, open };
}

test('a closed form forgets what it held, and goes back to where it was opened', async () => {
  const { store, press, open } = await startFeed();
  const fill = () =>
    act(() => {
      store.dispatch(feedActions.uploadFeedMedia.fulfilled(photo));
      store.dispatch(setSelectedPin(1_800_000_000));
    });
  const closed = { uploadFeedMedia: {}, selectedPin: null };

  for (const form of [
    'CreatePostScreen',
    'MainFeedEditScreen',
    'EditPostScreen',
    'EditFeedPostCommentScreen',
  ] as const) {
    open(form);
    fill();
    press('Close');
    expect([form, openPages(), store.getState().feed.data]).toMatchObject([form, ['Feed'], closed]);
  }

  await act(() => store.dispatch(fetchFeedPostById(500, 1)));
  open('SingleFeedPostScreen');
  for (const form of ['EditPostScreen', 'EditFeedPostCommentScreen', 'EditFeedPostCommentReplyScreen'] as const) {
    open(form);
    fill();
    press('Close');
    const { data } = store.getState().feed;
    expect([form, openPages(), data]).toMatchObject([form, ['Feed', 'SingleFeedPostScreen'], closed]);
    expect(data.wasEditMediaNixed).toBe(false);
  }

  press('Back');
  expect([openPages(), store.getState().feed.data.singleScreenFeedPost]).toEqual([['Feed'], {}]);
});

test('the chosen groups filter posts and personal records, with the search', async () => {
  const { service, store, press } = await startFeed();
  const requests = () => service.requests().filter(({ path }) => path.includes('feed'));
  const expectToAsk = async (paths: string[]) => {
    press('Filter by group');
    press('Done');
    expect(openPages()).toEqual(['Feed']);
    const asked = () => requests().map(({ path, query }) => `${path}?${query}`);
    await waitFor(() => expect(asked().sort()).toEqual(paths));
    service.clearRequests();
  };
  act(() => {
    store.dispatch(setSelectedFilterGroupsRedux({ 23: true, 22: true, 21: false }));
    store.dispatch(setGlobalSearchTerm('own & towel'));
  });

  const posts = '/accounts/500/feed/posts';
  const groups = '&groupIds[]=22&groupIds[]=23';
  const options = `&search=own%20%26%20towel${groups}`;
  await expectToAsk([
    `${posts}/count?prPosts=true${options}`,
    `${posts}?page=1&pageSize=20${options}&pinnedPosts=true`,
    `${posts}?page=1&pageSize=20${options}&prPosts=false`,
  ]);
  act(() => store.dispatch(setIsFeedShowing(false)));
  await expectToAsk([`${posts}?page=1&pageSize=20&prPosts=true${groups}`]);
});
