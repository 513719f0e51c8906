import { Provider } from 'react-redux';

import { type PostValues, useShownEntry } from '@/modules/feed/entryForm';
import { fetchFeedPost, postPath } from '@/modules/feed/operations';
import type { FeedPost } from '@/modules/feed/types';
import { useChangedPost } from '@/modules/feed/usePostDraft';
import type { DraftForm } from '@/shared/drafts/useDraft';
import { alerts } from '@/shared/feedback/alerts';
import { useLoaded } from '@/shared/loading/useLoaded';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { pass } from './clock';
import { type Random, type Step, testSequences } from './sequences';
import { ANN, BEN, phoneMay, type World } from './world';

// Ann changes the text of a post on two phones. Whatever happens to this one: the last text counts or, where two meet, the
// one that she chooses. She is asked about texts of the other phone only, and no more once she has preferred her own.

const POST = { postId: 1 };

let form: DraftForm<PostValues> | undefined;
/** As its page has it, over that of the post. */
function Form({ post }: { post: FeedPost }) {
  useShownEntry(POST, post);
  form = useChangedPost(post);
  return null;
}
function Page() {
  const { id } = useCurrentUser();
  const path = useAppSelector((state) => postPath(POST.postId, state));
  const { data } = useLoaded(
    ({ feed }) => feed.data.singleScreenFeedPost,
    id === ANN ? path : undefined,
    fetchFeedPost,
  );
  if (!data) form = undefined;
  return data ? <Form post={data} /> : null;
}

const mayHappen = {
  ...phoneMay,
  restart: () => undefined,
  endSession: () => undefined,
  signIn: (random: Random) => random.one([ANN, ANN, BEN]),
  open: () => undefined,
  close: () => undefined,
  write: () => undefined,
  send: () => undefined,
  writeElsewhere: () => undefined,
  prefer: (random: Random) => random.one(['Use Mine', 'Keep That']),
};

async function writeOnTwo(world: World) {
  const { network } = world;
  const held = () => network.data.posts.find(({ id }) => id === POST.postId)?.text;
  let [own, theirs] = [held(), held()];
  /** What may be there in the end. */
  let valid = [own];
  let count = 0;
  /** Texts over which she has preferred her own. */
  const passed: (string | undefined)[] = [];
  let isMine = true;

  const show = (isOpen: boolean) => {
    form = undefined;
    return world.show(<Provider store={world.store}>{isOpen ? <Page /> : null}</Provider>);
  };
  async function answer() {
    for (const alert of alerts.items()) {
      if (alert.title === 'Changed Elsewhere') {
        expect(alert.message).toContain('“Theirs');
        expect(passed).not.toContain(alert.message);
        if (isMine) passed.push(alert.message);
        else [own, valid] = [theirs, [theirs]];
      }
      alert.answer(isMine);
    }
    await pass(0);
  }
  const happen = {
    ...world.happen,
    open: () => show(true),
    close: () => show(false),
    write() {
      if (!form) return;
      count += 1;
      own = `Text ${count}`;
      valid = [own];
      form.write({ text: own });
    },
    async send() {
      await pass(0);
      if (form?.entered) void form.send();
    },
    async restart() {
      await world.happen.restart();
      await show(true);
    },
    writeElsewhere() {
      count += 1;
      theirs = `Theirs ${count}`;
      valid = Object.keys(world.store.getState().drafts).length ? [own, theirs] : [theirs];
      network.ask(ANN, 'PUT', `/accounts/500/feed/posts/${POST.postId}`, { postText: theirs });
    },
    prefer(choice: string) {
      isMine = choice === 'Use Mine';
    },
  };

  await world.signIn(ANN);
  await show(true);
  await pass(1000);
  return {
    happen: Object.fromEntries(
      Object.entries(happen).map(([name, act]) => [
        name,
        async (what: never) => {
          await act(what);
          await answer();
        },
      ]),
    ),
    async check() {
      await answer();
      if (world.user() !== ANN) happen.endSession();
      await happen.signIn(ANN);
      await show(true);
      await pass(60_000);
      await answer();
      for (let times = 0; times < 10 && form?.entered; times += 1) {
        await happen.send();
        await pass(30_000);
        await answer();
        await pass(30_000);
      }
      expect(valid).toContain(held());
      expect(world.store.getState().drafts).toEqual({});
    },
  };
}

const found: Step[][] = [
  // The second change was begun on the first, which has not arrived.
  [['requests', [['is lost', 20]]], ['write'], ['send'], ['write'], ['send']],
  // She has chosen, and it has to be sent again.
  [['write'], ['writeElsewhere'], ['requests', [null, ['fails', 20]]], ['send'], ['wait', 1000]],
];

testSequences('a text changed on two phones', mayHappen, writeOnTwo, found);
