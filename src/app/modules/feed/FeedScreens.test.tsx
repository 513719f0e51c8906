import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { navigate, navigationRef } from '@/shared/navigation/navigationRef';
import type { MediaItem } from '@/shared/types';

import { renderInApp, startApp } from '../../../../tests/unit/app';
import {
  feedActions,
  setGlobalSearchTerm,
  setIsFeedShowing,
  setSelectedFilterGroupsRedux,
  setSelectedPin,
} from './actions';
import { FeedScreens } from './FeedScreens';
import { fetchFeedPostById } from './operations';

const photo = { id: 9, type: 'IMAGE', mediaUrl: '/photo.jpg' } as MediaItem;

async function startFeed() {
  const app = await startApp('ann.lee@example.test');
  renderInApp(<FeedScreens />, app.store);
  const press = (name: string) => act(() => fireEvent.press(screen.getByRole('button', { name })));
  const open = (route: string) => act(() => navigate(route));
  const routes = () => navigationRef.getRootState()?.routes.map(({ name }) => name);
  return { ...app, press, open, routes };
}

test('a closed form forgets what it held, and goes back to where it was opened', async () => {
  const { store, press, open, routes } = await startFeed();
  const fill = () =>
    act(() => {
      store.dispatch(feedActions.uploadFeedMedia.fulfilled(photo));
      store.dispatch(setSelectedPin(1_800_000_000));
    });
  const closed = { uploadFeedMedia: {}, selectedPin: null };

  for (const form of ['CreatePostScreen', 'MainFeedEditScreen', 'EditPostScreen', 'EditFeedPostCommentScreen']) {
    open(form);
    fill();
    press('Close');
    expect([form, routes(), store.getState().feed.data]).toMatchObject([form, ['Feed'], closed]);
  }

  await act(() => store.dispatch(fetchFeedPostById(500, 1)));
  open('SingleFeedPostScreen');
  for (const form of ['EditPostScreen', 'EditFeedPostCommentScreen', 'EditFeedPostCommentReplyScreen']) {
    open(form);
    fill();
    press('Close');
    const { data } = store.getState().feed;
    expect([form, routes(), data]).toMatchObject([form, ['Feed', 'SingleFeedPostScreen'], closed]);
    expect(data.wasEditMediaNixed).toBe(false);
  }

  press('Back');
  expect([routes(), store.getState().feed.data.singleScreenFeedPost]).toEqual([['Feed'], {}]);
});

test('the chosen groups filter posts and personal records, with the search', async () => {
  const { service, store, press, routes } = await startFeed();
  const expectToAsk = async (paths: string[]) => {
    press('Filter by group');
    press('Done');
    expect(routes()).toEqual(['Feed']);
    const asked = () => service.requests().map(({ path, query }) => `${path}?${query}`);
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
