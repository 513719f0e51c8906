import assert from 'node:assert/strict';
import { fileURLToPath } from 'node:url';

import { askAs } from '../../service/askAs.ts';
import { atRest, journey, swipe } from './journey.mjs';
import { signIn } from './signIn.mjs';

const photo = fileURLToPath(new URL('../../service/files/media/lake.jpg', import.meta.url));
const posts = 'accounts/500/feed/posts';

async function openFeed(page, email) {
  await page.goto('/');
  await signIn(page, email);
  await page.getByText(/^Welcome, /).waitFor({ state: 'hidden' });
  await page.getByRole('tab', { name: 'Feed' }).tap();
  await page.getByText('The hall is closed on Friday.').waitFor();
}

journey('An athlete reads the feed and answers', async ({ page, service, picture }) => {
  await openFeed(page, 'ann.lee@example.test');
  await picture('posts');
  await page.getByText('2 Fist Bumps').first().tap();
  await page.getByText('3 Fist Bumps').first().waitFor();

  await page.getByText('View 4 comments').tap();
  await page.getByRole('button', { name: 'Reply', exact: true }).first().tap();
  await page.getByText('Replying to Ben Roy').waitFor();
  const box = page.getByRole('textbox', { name: 'Reply to post' });
  await box.pressSequentially('and @eva');
  await page.getByRole('button', { name: 'Eva Stone' }).tap();
  await picture('an answer');
  service.addRule({ path: `/${posts}/1/**`, status: 400, message: 'Not now' });
  await page.getByLabel('Send').tap();
  await page.getByText('Not now').waitFor();
  await page.getByRole('button', { name: 'OK' }).tap();
  assert.equal(await box.inputValue(), '@Ben Roy and @Eva Stone');
  await box.press('Enter');
  await page.getByText('5 Comments', { exact: true }).waitFor();
  const ben = await askAs(service, 'ben.roy');
  const { body: post } = await ben('GET', `${posts}/1`);
  assert.equal(post.replies[0].replies[0].postText, '@Ben Roy and [u=16|Eva Stone]&nbsp;');

  // A comment stays where it is when its answer comes.
  service.addRule({ path: `/${posts}/1/comments`, delayMs: 3000 });
  await box.fill('See you there.');
  await page.getByLabel('Send').tap();
  await page.getByText('Sending…').waitFor();
  await atRest(page);
  const place = async () => Math.round((await page.getByText('See you there.').boundingBox()).y);
  const before = await place();
  await page.getByText('Sending…').waitFor({ state: 'hidden' });
  await atRest(page);
  assert.equal(await place(), before);

  await page.getByRole('button', { name: 'Lane 4' }).last().tap();
  await page.getByRole('dialog', { name: 'Photo' }).waitFor();
  await picture('a photo');
  await swipe(page, { x: 200, y: 400 }, { x: 210, y: 200 });
  await page.getByRole('dialog', { name: 'Photo' }).waitFor({ state: 'hidden' });
  await page.getByText('#spring').last().tap();
  await page.getByText("That's all, folks").waitFor();
  await picture('a hashtag');
  await page.getByRole('tab', { name: 'PRs' }).tap();
  await page.getByText('Hang Clean: 95 lbs.').waitFor();
});

journey('A coach writes to a group', async ({ page, service, picture }) => {
  await openFeed(page, 'cole.hart@example.test');
  await page.getByLabel('Filter by group').tap();
  await page.getByRole('button', { name: 'Throws' }).tap();
  await page.getByRole('button', { name: 'Done' }).tap();
  await page.getByText('Throwers: bring your own towel').waitFor();
  await atRest(page);
  await page.getByLabel('Write a post').tap();
  await page.getByLabel('Choose groups').tap();
  await page.getByRole('button', { name: 'Sprint' }).tap();
  await page.getByRole('button', { name: 'Done' }).tap();
  await page.getByPlaceholder('Type your post here.').fill('Sprinters: spikes tomorrow.');
  await page.getByLabel('Add photo or video').tap();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('menuitem', { name: 'Media Library' }).tap();
  await (await chooser).setFiles(photo);
  await page.getByRole('button', { name: 'Pin', exact: true }).tap();
  await picture('a pin');
  await page.getByText('CONFIRM SELECTED TIME').tap();
  await page.getByLabel('Save').tap();
  // All posts show again, this one first.
  await page.getByText('Sprinters: spikes tomorrow.').waitFor();
  await picture('the post');

  const post = page.getByTestId('feedPost').filter({ hasText: 'Sprinters' });
  await post.getByLabel('Options for the post of Cole Hart').tap();
  await page.getByRole('menuitem', { name: 'Edit' }).tap();
  await page.getByLabel('Text').pressSequentially(' Bring water.');
  await page.getByRole('button', { name: 'Pin', exact: true }).tap();
  await page.getByLabel('Save').tap();
  await page.getByText('Sprinters: spikes tomorrow. Bring water.').waitFor();
  const eva = await askAs(service, 'eva.stone');
  const { body: list } = await eva('GET', `${posts}?page=1&pageSize=20`);
  const { media, pinned, groupAccess } = list.find(({ postText }) => postText.endsWith('Bring water.'));
  assert.deepEqual([media.type, pinned, groupAccess], ['IMAGE', false, [21]]);
});
