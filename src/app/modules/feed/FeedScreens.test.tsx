import { FlashList } from '@shopify/flash-list';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { MainStack } from '@/modules/navigation/MainStack';
import { alerts } from '@/shared/feedback/alerts';
import { GifButton } from '@/shared/media/GifButton';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { openPage } from '@/shared/navigation/openPage';
import { foundGone, submitLogoutFulfilled } from '@/store/sharedActions';
import { hasUnsent } from '@/store/unsent';

import { askAs } from '../../../../service/askAs';
import { openPages, pass, renderInApp, sent, setAppState, startApp } from '../../../../tests/unit/app';
import type { FeedEntry, FeedPost, FeedPostRequest } from './types';

jest.mock('@/shared/media/pickMedia', () => require('../../../../tests/unit/pickedPhoto'));
// Node reads files as browsers do.
jest.mock('@/shared/media/mediaForm', () => jest.requireActual('@/shared/media/mediaForm.web'));

const POSTS = '/accounts/500/feed/posts';

async function startFeed(email = 'ann.lee@example.test') {
  const app = await startApp(email);
  renderInApp(<MainStack />, app.store);
  act(() => openPage('Feed'));
  const { service } = app;
  const press = async (name: string | RegExp) => {
    const buttons = await screen.findAllByRole('button', { name });
    fireEvent.press(buttons.at(-1) as never);
  };
  const pick = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));
  return {
    ...app,
    press,
    pick,
    edit: async (writer = 'Cole Hart') => {
      await press(`Options for the post of ${writer}`);
      await pick('Edit');
    },
    asked: () => service.requests().map(({ path, query }) => `${path.replace(POSTS, '')}?${query}`),
    written: () =>
      service
        .requests()
        .filter(({ method, path }) => ['POST', 'PUT'].includes(method) && path.startsWith(POSTS))
        .map(({ body }): FeedPostRequest => JSON.parse(body)),
  };
}

const firstText = 'First outdoor session of the year. ';
const feedLoads = ['/count?prPosts=true', '?page=1&pageSize=20&pinnedPosts=true', '?page=1&pageSize=20&prPosts=false'];

test('opening the feed and clearing its search ask for everything once', async () => {
  const { service, press, asked } = await startFeed();
  // Without a layout every list stands at its end.
  const ofFeed = () => asked().filter((one) => /^(\?page=1|\/count|.*(groups|users))/.test(one));
  await screen.findByText(firstText, { exact: false });
  expect(ofFeed().sort()).toEqual([
    '/accounts/500/groups?messaging=1',
    '/accounts/500/users?groupFilter=messaging',
    ...feedLoads,
  ]);
  await press('Search the feed');
  const box = await screen.findByPlaceholderText('Search for a feed post');
  fireEvent.changeText(box, 'towel');
  fireEvent(box, 'submitEditing');
  await screen.findByText('No Posts Found');
  service.clearRequests();
  await press('Close search');
  await screen.findByText(firstText, { exact: false });
  expect(ofFeed().sort()).toEqual(feedLoads);
});

test('what others write while the app is away shows when it comes back, but not further down', async () => {
  const { service } = await startFeed();
  const cole = await askAs(service, 'cole.hart');
  const write = async (postText: string) => {
    act(() => setAppState('background'));
    await cole('POST', POSTS.slice(1), { postText });
    await pass(3000);
    act(() => setAppState('active'));
  };
  await screen.findByText(firstText, { exact: false });
  await write('Good morning');
  const card = await screen.findByText('Good morning');
  const contentOffset = { x: 0, y: 500 };
  const size = { height: 800, width: 390 };
  fireEvent.scroll(card, { nativeEvent: { contentOffset, contentSize: size, layoutMeasurement: size } });
  await write('Good evening');
  await pass(3000);
  expect(screen.queryByText('Good evening')).toBeNull();
});

test('a further page that fails is asked for ever more rarely, and for whoever scrolls there again', async () => {
  const app = await startApp('ann.lee@example.test');
  // The first page, and the pinned posts.
  app.service.addRule({ path: POSTS, times: 2 });
  app.service.addRule({ path: POSTS, status: 500, times: 0 });
  renderInApp(<MainStack />, app.store);
  act(() => openPage('Feed'));
  await screen.findByText('More could not be loaded.');
  const tries = () => sent(app, /posts$/).filter(({ query }) => query.startsWith('page=2'));
  await pass(40_000);
  const times = tries().map(({ time }) => Date.parse(time) / 1000);
  const pauses = times.slice(1).map((time, index) => time - (times[index] ?? 0));
  expect(pauses).toHaveLength(3);
  for (const [index, pause] of pauses.entries()) expect(pause).toBeGreaterThan(1.5 * (pauses[index - 1] ?? 3));

  const { onEndReached, onTouchStart } = screen.UNSAFE_getByType(FlashList).props;
  onTouchStart();
  onEndReached();
  await pass(1000);
  onEndReached();
  await pass(1000);
  expect(tries()).toHaveLength(5);
});

test('a refused first page offers another try, and an organisation without groups has no feed', async () => {
  const app = await startApp('ann.lee@example.test');
  app.service.addRule({ path: POSTS, status: 400, times: 2 });
  renderInApp(<MainStack />, app.store);
  act(() => openPage('Feed'));
  fireEvent.press(await screen.findByRole('button', { name: 'Try Again' }));
  await screen.findByText(firstText, { exact: false });
  screen.unmount();

  app.service.addRule({ path: '/accounts/500/groups', status: 200, body: [] });
  await act(() => jest.advanceTimersByTimeAsync(3000));
  renderInApp(<MainStack />, app.store);
  act(() => openPage('Feed'));
  await screen.findByText('No Feeds Available');
  expect(screen.queryByText(/could not be loaded/)).toBeNull();
});

test('a photo on its way goes with its own post, and what is left unsent with its form', async () => {
  const { store, service, press, pick, edit, written } = await startFeed();
  const attach = async () => {
    await press(/(Add|Replace) photo or video/);
    await pick('Media Library');
    await waitFor(() => expect(screen.getByRole('button', { name: 'Save' })).toBeEnabled());
  };
  service.addRule({ path: '/media/upload/image', delayMs: 3000 });
  await press('Write a post');
  await attach();
  // The second of two quick taps finds the button of the list in its place.
  const tap = { nativeEvent: { pageX: 340, pageY: 50 } };
  fireEvent.press(screen.getByRole('button', { name: 'Save' }), tap);
  fireEvent.press(screen.getByRole('button', { name: 'Write a post' }), tap);
  expect(openPages()).toEqual(['Feed']);
  await waitFor(() => expect(written()).toEqual([{ postText: '', mediaId: expect.any(Number) }]));

  await press('Write a post');
  await attach();
  await screen.findByLabelText('Remove photo or video');
  service.addRule({ path: '/media/upload/image', delayMs: 1000 });
  await attach();
  await press('Close');
  const uploads = () => service.requests().filter(({ path, status }) => path === '/media/upload/image' && status);
  await waitFor(() => expect(uploads()).toHaveLength(3));
  await press('Write a post');
  fireEvent.changeText(await screen.findByPlaceholderText('Type your post here.'), 'No photo');
  await press('Save');
  await waitFor(() => expect(written()[1]).toEqual({ postText: 'No photo' }));

  await edit('Ann Lee');
  service.addRule({ path: '/media/upload/image', delayMs: 1000 });
  await attach();
  await press('Save');
  // The post has no groups, and none were chosen.
  await waitFor(() => expect(written()[2]).toEqual({ postText: 'No photo', mediaId: expect.any(Number) }));
  await waitFor(() => expect(store.getState().drafts).toEqual({}));
});

test('a refused post says why, and stands in the form that opens next, with its groups', async () => {
  const { service, press, written } = await startFeed('cole.hart@example.test');
  service.addRule({ path: POSTS, method: 'POST', status: 500 });
  await press('Write a post');
  await press('Choose groups');
  await press('Throws');
  await press('Done');
  fireEvent.changeText(await screen.findByPlaceholderText('Type your post here.'), 'Throwers!');
  await press('Disable replies');
  await press('Save');
  await screen.findByText(/^Your post waits where you left it\. An Unknown Error Occurred$/);
  await press('OK');
  await press('Write a post');
  expect(await screen.findByDisplayValue('Throwers!')).toBeOnTheScreen();
  await press('Save');
  const post = { postText: 'Throwers!', disableReplies: true, groupIds: [22] };
  await waitFor(() => expect(written()).toEqual([post, post]));

  // The next one starts with its groups. The phone's back button keeps what is written, the cross throws all of it away.
  const box = () => screen.findByPlaceholderText('Type your post here.');
  await press('Write a post');
  fireEvent.changeText(await box(), 'Later');
  act(() => navigationRef.goBack());
  await press('Write a post');
  expect(await box()).toHaveDisplayValue('Later');
  await press('Close');
  await press('Write a post');
  expect(await box()).toHaveDisplayValue('');
  fireEvent.changeText(await box(), 'For all');
  await press('Save');
  await waitFor(() => expect(written()[2]).toEqual({ postText: 'For all' }));
});

test('a post whose answer got lost with the app is found, and does not stand in its form as well', async () => {
  const app = await startFeed('cole.hart@example.test');
  const { service, press, written } = app;
  const write = async (text: string) => {
    await press('Write a post');
    fireEvent.changeText(await screen.findByPlaceholderText('Type your post here.'), text);
  };
  await press('Write a post');
  await press('Choose groups');
  await press('Throws');
  await press('Done');
  fireEvent.changeText(await screen.findByPlaceholderText('Type your post here.'), 'Throwers!');
  await press('Save');
  await waitFor(() => expect(written()).toHaveLength(1));
  await write('At six.');
  service.addRule({ path: POSTS, method: 'POST', lose: true });
  service.addRule({ path: POSTS, method: 'GET', drop: true, times: 0 });
  await press('Save');
  await waitFor(() => expect(written()).toHaveLength(2));
  screen.unmount();
  const next = await app.restart();
  // The app that has ended still tells of the lost answer.
  await pass(2000);
  alerts.change(() => []);
  service.clearRules();

  renderInApp(<MainStack />, next.store);
  act(() => openPage('Feed'));
  await waitFor(() => expect(next.store.getState().drafts).toEqual({}));
  await press('Write a post');
  expect(screen.getByPlaceholderText('Type your post here.')).toHaveDisplayValue('');
  expect(written()).toHaveLength(2);
});

test('a comment whose answer and look-up got lost leaves its box once it is found', async () => {
  const { service, press, store } = await startFeed();
  await press('View 4 comments');
  const box = await screen.findByPlaceholderText('Reply to post');
  service.addRule({ method: 'POST', path: `${POSTS}/1/comments`, lose: true });
  service.addRule({ method: 'GET', path: '/**', times: 0, drop: true });
  fireEvent.changeText(box, 'See you');
  await press('Send');
  await press('OK');
  expect(box).toHaveProp('value', 'See you');
  act(() => openPage('Feed'));
  await pass(3000);
  service.clearRules();
  await press('View 4 comments');
  await waitFor(() => expect(store.getState().drafts).toEqual({}));
});

test('after an outage a comment is there once, and so is a GIF that was picked over a text', async () => {
  const { service, press, store } = await startFeed();
  const ann = await askAs(service, 'ann.lee');
  const comments = async () =>
    (await ann<FeedPost>('GET', `${POSTS.slice(1)}/3`)).body.replies.map(
      ({ postText, media }) => media?.type ?? postText,
    );
  const before = await comments();
  await press('View 1 comment');
  const box = await screen.findByPlaceholderText('Reply to post');
  const sendInOutage = async (text: string, send: () => unknown) => {
    service.addRule({ method: 'POST', path: `${POSTS}/3/comments`, lose: true });
    service.addRule({ method: 'GET', path: `${POSTS}/3`, status: 500, times: 0 });
    fireEvent.changeText(box, text);
    for (const again of [send, () => press('Send')]) {
      await again();
      await press('OK');
      expect(box).toHaveDisplayValue(text);
    }
    service.clearRules();
    await press('Send');
    await waitFor(() => expect(store.getState().drafts).toEqual({}));
  };
  await sendInOutage('See you', () => press('Send'));
  expect(await comments()).toEqual(['See you', ...before]);
  const { onPick } = screen.UNSAFE_getByType(GifButton).props;
  await sendInOutage('Ha!', () => act(() => onPick('https://gifs.example.test/ha.gif')));
  expect(await comments()).toEqual(['Ha!', 'EXTERNAL_URL', 'See you', ...before]);
});

test('the answer to a comment that was deleted can go to its post; with the post its page and card go', async () => {
  const { service, press, store } = await startFeed();
  const cole = await askAs(service, 'cole.hart');
  const remove = (id: number) => cole('PATCH', `${POSTS.slice(1)}/delete`, { postIds: [id] });
  const answer = async (text: string) => {
    fireEvent.press((await screen.findAllByRole('button', { name: 'Reply' }))[0] as never);
    fireEvent.changeText(screen.getByPlaceholderText('Reply to post'), text);
  };
  await press('View 4 comments');
  await answer('@Ben Roy Yes');
  await remove(53);
  await press('Send');
  await screen.findByText(/No such comment$/);
  await press('OK');
  await screen.findByText(/^Comment deleted/);
  await press('Send');
  await waitFor(() => expect(store.getState().drafts).toEqual({}));
  const { body } = await cole<FeedPost>('GET', `${POSTS.slice(1)}/1`);
  expect(body.replies[0]?.postText).toBe('@Ben Roy Yes');

  await answer('@Ann Lee No');
  await remove(1);
  await press('Send');
  await screen.findByText(/^Your comment could not be sent/);
  await press('OK');
  await screen.findByText('Content is no longer available');
  await press('Back');
  expect(screen.queryByText(firstText, { exact: false })).toBeNull();
});

test('half a comment does not show while replies are disabled, nor hold up "Log Out", and is back with them', async () => {
  const { service, press, store } = await startFeed();
  const cole = await askAs(service, 'cole.hart');
  const write = (postText: string, locked: object) => cole('PUT', `${POSTS.slice(1)}/3`, { postText, ...locked });
  await press('View 1 comment');
  fireEvent.changeText(await screen.findByPlaceholderText('Reply to post'), 'Half a com');
  await press('Back');
  await pass(3000);
  await write('Locked', { disableReplies: true });
  await press('View 1 comment');
  expect(await screen.findByPlaceholderText('Replies are disabled for this post')).toHaveDisplayValue('');
  await press('Back');
  expect(hasUnsent(store.getState())).toBe(false);
  await pass(3000);
  await write('Open', {});
  act(() => openPage('SingleFeedPostScreen', { postId: 3 }));
  expect(await screen.findByPlaceholderText('Reply to post')).toHaveDisplayValue('Half a com');
  expect(hasUnsent(store.getState())).toBe(true);
});

test('a post shows a change that is under way, and the next change starts from it and goes out after it', async () => {
  const { store, service, press, edit, written } = await startFeed('cole.hart@example.test');
  const text = 'Throwers: bring your own towel tomorrow.';
  const change = async (now: string, typed: string) => {
    await screen.findByText(now);
    await edit();
    fireEvent.changeText(await screen.findByDisplayValue(now), typed);
    await press('Save');
  };
  await press('Filter by group');
  await press('Throws');
  await press('Done');
  service.addRule({ path: `${POSTS}/*`, method: 'PUT', delayMs: 3000 });
  await change(text, 'At six.');
  await change('At six.', 'At six, hall B.');
  await waitFor(() => expect(written()).toHaveLength(1));
  await waitFor(() => expect(written().map(({ postText }) => postText)).toEqual(['At six.', 'At six, hall B.']));

  // What another phone has changed meanwhile stays.
  const cole = await askAs(service, 'cole.hart');
  await edit();
  await press('Disable replies');
  await cole('PUT', `${POSTS.slice(1)}/4`, { postText: 'At seven.', groupIds: [22] });
  await press('Save');
  await waitFor(() =>
    expect(written().at(-1)).toEqual({ postText: 'At seven.', disableReplies: true, groupIds: [22] }),
  );

  // Closed by its cross, the form forgets what was changed there.
  await screen.findByText('At seven.');
  await edit();
  fireEvent.changeText(await screen.findByDisplayValue('At seven.'), 'Never mind');
  await press('Close');
  await edit();
  // What was typed and deleted again is no change.
  fireEvent.changeText(await screen.findByDisplayValue('At seven.'), 'At seven.!');
  fireEvent.changeText(await screen.findByDisplayValue('At seven.!'), 'At seven.');
  expect(store.getState().drafts).toEqual({});
});

test('a change that arrives after the app has ended is no longer unsaved once it shows', async () => {
  const first = await startFeed('cole.hart@example.test');
  const { service, press, edit, written } = first;
  await press('Filter by group');
  await press('Throws');
  await press('Done');
  await screen.findByText('Throwers: bring your own towel tomorrow.');
  await edit();
  fireEvent.changeText(await screen.findByLabelText('Text'), 'At six. ');
  await press('Choose groups');
  await press('Throws');
  await press('Done');
  service.addRule({ path: `${POSTS}/4`, method: 'PUT', delayMs: 60_000 });
  await press('Save');
  await waitFor(() => expect(written()).toMatchObject([{ groupIds: [] }]));
  screen.unmount();
  const { store } = await first.restart();
  // Stops the first app, which would go on sending.
  first.store.dispatch(submitLogoutFulfilled());
  await (await askAs(service, 'cole.hart'))('PUT', `${POSTS.slice(1)}/4`, { postText: 'At six.', groupIds: [] });
  expect(hasUnsent(store.getState())).toBe(true);
  renderInApp(<MainStack />, store);
  act(() => openPage('Feed'));
  await screen.findByText('At six.');
  await waitFor(() => expect(hasUnsent(store.getState())).toBe(false));
});

test('who changes an old text of a post, comment or reply chooses between his own, with its mentions, and the newer one', async () => {
  const { service, press, pick } = await startFeed();
  const ann = await askAs(service, 'ann.lee');
  const post = `${POSTS.slice(1)}/1`;
  const ben = '[u=13|Ben Roy]&nbsp;';
  await ann('PUT', post, { postText: `${ben}, at three` });
  const comment = (await ann<FeedEntry>('POST', `${post}/comments`, { postText: 'At four' })).body;
  act(() => openPage('SingleFeedPostScreen', { postId: 1 }));
  await screen.findByText('At four');
  const change = async (kind: string, place: number, path: string, choice: string) => {
    const menus = await screen.findAllByRole('button', { name: `Options for the ${kind} of Ann Lee` });
    fireEvent.press(menus.at(place) as never);
    await pick('Edit');
    const box = await screen.findByLabelText('Text');
    await ann('PUT', post + path, { postText: 'At five' });
    fireEvent.changeText(box, '@Ben Roy, at six');
    await press('Save');
    await screen.findByText(/“At five”/);
    await press(choice);
    await waitFor(() => expect(screen.queryByText('Sending…')).toBeNull());
    const { body } = await ann<FeedPost>('GET', post);
    return [body, ...body.replies, ...body.replies.flatMap(({ replies }) => replies)].map(({ postText }) => postText);
  };
  expect(await change('post', -1, '', 'Use Mine')).toContain(`${ben}, at six`);
  expect(await change('comment', 0, `/comments/${comment.id}`, 'Keep That')).toContain('At five');
  const after = await change('comment', 1, '/comments/51/replies/52', 'Keep That');
  expect(after.filter((text) => text === 'At five')).toHaveLength(2);
  await waitFor(() => expect(screen.getAllByText('At five')).toHaveLength(2));
});

test('a post that is being deleted is pale, and the answer to a comment shows below it before it has arrived', async () => {
  const { service, press, pick } = await startFeed('cole.hart@example.test');
  service.addRule({ path: `${POSTS}/delete`, delayMs: 3000, status: 403, message: 'Not yours' });
  await screen.findByText('Throwers: bring your own towel tomorrow.');
  const options = () => screen.queryAllByRole('button', { name: 'Options for the post of Cole Hart' }).length;
  const before = options();
  await press('Options for the post of Cole Hart');
  await pick('Delete');
  await press('OK');
  await screen.findByText('Deleting…');
  expect(options()).toBe(before - 1);
  await screen.findByText('Not yours');
  await press('OK');
  expect(options()).toBe(before);

  await press('View 4 comments');
  service.addRule({ path: `${POSTS}/1/comments/51/replies`, delayMs: 3000 });
  fireEvent.press((await screen.findAllByRole('button', { name: 'Reply' }))[1] as never);
  await press('Send');
  await screen.findByText('Sending…');
  const shown = screen.getAllByText(/^(Looking sharp|Sending)/).map(({ props }) => props.children);
  expect(JSON.stringify(shown)).toMatch(/Looking sharp.*Sending/);
  await waitFor(() => expect(screen.queryAllByText('Sending…').length).toBe(0));
});

test("an edited post starts with its own groups, and one tap changes only that one's", async () => {
  const { service, store, press, edit, written } = await startFeed('cole.hart@example.test');
  await press('Filter by group');
  await press('Throws');
  await press('Done');
  await screen.findByText('Throwers: bring your own towel tomorrow.');
  await edit();
  await press('Choose groups');
  await press('Rehab');
  await press('Done');
  await press('Save');
  await waitFor(() => expect(written()).toMatchObject([{ groupIds: [22, 23] }]));

  await edit();
  await press('Choose groups');
  await press('Throws');
  await press('Rehab');
  await press('Done');
  await press('Save');
  const eva = await askAs(service, 'eva.stone');
  const post = async () => (await eva<FeedPost>('GET', `${POSTS.slice(1)}/4`)).body;
  await waitFor(async () => expect(await post()).toMatchObject({ groupAccess: [] }));

  // What is ticked and unticked is no change.
  for (const open of [edit, () => press('Write a post')]) {
    await open();
    await press('Choose groups');
    await press('Rehab');
    await press('Rehab');
    await press('Done');
    act(() => navigationRef.goBack());
    expect(store.getState().drafts).toEqual({});
  }
});

test('a fist bump that fails turns back, says why, and can be given again', async () => {
  const { service, press } = await startFeed();
  await press('View 4 comments');
  await screen.findByPlaceholderText('Reply to post');
  const label = (text: string) =>
    waitFor(() => expect(screen.getAllByText(/Fist Bumps?$/).at(-1)).toHaveTextContent(text));
  service.addRule({ path: `${POSTS}/fist-bump`, status: 400, message: 'Not your group', delayMs: 500 });
  await press(/Fist Bumps?$/);
  await label('3 Fist Bumps');
  await screen.findByText('Not your group');
  await press('OK');
  await label('2 Fist Bumps');
  await press(/Fist Bumps?$/);
  await label('3 Fist Bumps');
  const bumps = () => service.requests().filter(({ path }) => path.endsWith('fist-bump'));
  await waitFor(() => expect(bumps()).toHaveLength(2));
  expect(bumps().map(({ body }) => JSON.parse(body))).toEqual(Array(2).fill({ active: true, postId: 1 }));
});

test('the last reply counts, and a post that can not be loaded says so', async () => {
  const { service, store, press } = await startFeed();
  await press('View 4 comments');
  const replies = await screen.findAllByRole('button', { name: 'Reply' });
  fireEvent.press(replies[0] as never);
  fireEvent.press(replies[1] as never);
  await screen.findByText('Replying to Cole Hart -');
  await press('Send');
  await waitFor(() => expect(service.requests().map(({ path }) => path)).toContain(`${POSTS}/1/comments/51/replies`));
  await waitFor(() => expect(store.getState().drafts).toEqual({}));

  // Whoever goes back has not begun to answer.
  fireEvent.press(replies[0] as never);
  await screen.findByText(/^Replying to/);
  expect(hasUnsent(store.getState())).toBe(false);
  fireEvent.changeText(screen.getByPlaceholderText('Reply to post'), '@Cole Hart Yes');
  expect(hasUnsent(store.getState())).toBe(true);
  // Nor does it count once the post is found to be gone.
  act(() => void store.dispatch(foundGone({ path: `${POSTS}/1`, isChange: false })));
  expect(hasUnsent(store.getState())).toBe(false);
  fireEvent.changeText(screen.getByPlaceholderText('Reply to post'), '');
  await press('Back');
  expect(store.getState().drafts).toEqual({});

  act(() => openPage('SingleFeedPostScreen', { postId: 999 }));
  await screen.findByText('Content is no longer available');
  expect(screen.queryByPlaceholderText('Replies are disabled for this post')).toBeNull();
});

test('a post that was deleted elsewhere says so where it is open, whatever is done with it', async () => {
  const { service, store, press, pick, edit } = await startFeed();
  const ann = await askAs(service, 'ann.lee');
  const remove = (id: number) => ann('PATCH', `${POSTS.slice(1)}/delete`, { postIds: [id] });
  await press('View 4 comments');
  await screen.findByPlaceholderText('Reply to post');
  await press('Options for the comment of Ann Lee');
  await pick('Edit');
  fireEvent.changeText(await screen.findByDisplayValue(/I'll be there/), 'Not me');
  await remove(52);
  await press('Save');
  await screen.findByText(/^Your change of the comment could not be sent\. It has been deleted meanwhile$/);
  await press('OK');
  expect(hasUnsent(store.getState())).toBe(false);
  expect(screen.queryByText(/I'll be there/)).toBeNull();

  await edit('Ann Lee');
  fireEvent.changeText(await screen.findByDisplayValue(/First outdoor session/), 'Second one');
  await pass(3000);
  await remove(1);
  await press('Save');
  await screen.findByText(/^Your change of the post could not be sent\. It has been deleted meanwhile$/);
  await press('OK');
  expect(openPages()).toEqual(['Feed', 'SingleFeedPostScreen']);
  await screen.findByText('Content is no longer available');

  const { body } = await ann<FeedPost>('POST', POSTS.slice(1), { postText: 'Short-lived' });
  act(() => openPage('SingleFeedPostScreen', { postId: body.id }));
  await screen.findByText('Short-lived');
  await remove(body.id);
  await press(/Fist Bumps?$/);
  await press('OK');
  await screen.findByText('Content is no longer available');
});
