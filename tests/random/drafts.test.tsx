import { Provider } from 'react-redux';

import { answersKey, NEW_POST, postRequest, useEmptyPost } from '@/modules/feed/entryForm';
import { createFeedComment, createFeedPost } from '@/modules/feed/entryOperations';
import { draftKeyOf, nothingWritten } from '@/modules/messaging/conversations/draft';
import { messageSender } from '@/modules/messaging/conversations/sendMessage';
import { useCommentDraft } from '@/shared/comments/useCommentDraft';
import { useDraft } from '@/shared/drafts/useDraft';
import { useCurrentUser } from '@/store/hooks';

import { pass } from './clock';
import { type Step, testSequences } from './sequences';
import { ANN, BEN, usersMay, type World } from './world';

// Ann and Ben write on one phone. Whatever happens: each text arrives once, by whoever wrote it, or still stands in its form.

type Form = { text: string; write: (text: string) => void; send: () => unknown };
type Texts = { userId: number; text: string }[];

/** The forms as their pages have them, and what the service holds of them. */
const forms: Record<string, { useForm: () => Form; held: (data: World['network']['data']) => Texts }> = {
  comment: {
    useForm: () => {
      const { text, setText, handleSend } = useCommentDraft({
        draftKey: answersKey(3),
        create: (comment) => createFeedComment({ postId: 3 }, comment),
      });
      return { text, write: setText, send: handleSend };
    },
    held: ({ posts }) => posts.flatMap(({ replies }) => replies),
  },
  message: {
    useForm: () => {
      const { values, write, send } = useDraft(
        draftKeyOf(2),
        nothingWritten,
        messageSender({ accountCode: 500, id: 2 }),
      );
      return { text: values.text, write: (text) => write({ text }), send };
    },
    held: ({ conversations }) => conversations.flatMap(({ messages }) => messages),
  },
  post: {
    useForm: () => {
      const { values, write, send } = useDraft(NEW_POST, useEmptyPost(), {
        name: 'Your post',
        create: (post) => createFeedPost(postRequest(post)),
      });
      return { text: values.text, write: (text) => write({ text }), send };
    },
    held: ({ posts }) => posts,
  },
};

let form: Form | undefined;
function OpenForm({ useForm }: { useForm: () => Form }) {
  // Its page may be open twice: a notification has led there.
  useForm();
  form = useForm();
  return null;
}
/** It belongs to whoever is signed in. */
function Page({ useForm }: { useForm: () => Form }) {
  const { id } = useCurrentUser();
  if (!id) form = undefined;
  return id ? <OpenForm key={id} useForm={useForm} /> : null;
}

const mayHappen = {
  ...usersMay,
  write: () => undefined,
  send: () => undefined,
  close: () => undefined,
  open: () => undefined,
};

async function writeIn({ useForm, held }: (typeof forms)[string], world: World) {
  /** What may not get lost. */
  const written = new Set<string>();
  let count = 0;

  const show = (isOpen: boolean) => {
    form = undefined;
    return world.show(<Provider store={world.store}>{isOpen ? <Page useForm={useForm} /> : null}</Provider>);
  };
  function write() {
    if (!form) return;
    written.delete(form.text);
    count += 1;
    const text = `Text ${count} of ${world.user()}`;
    written.add(text);
    form.write(text);
  }

  await world.signIn(ANN);
  await show(true);
  return {
    happen: {
      ...world.happen,
      open: () => show(true),
      close: () => show(false),
      write,
      async send() {
        if (!form?.text) write();
        await pass(0);
        void form?.send();
      },
      async restart() {
        await world.happen.restart();
        await show(true);
      },
      logOut() {
        // He drops what has not arrived.
        for (const text of written) if (text.endsWith(` ${world.user()}`)) written.delete(text);
        world.happen.logOut();
      },
    },
    async check() {
      await show(true);
      // Both come by once more, and send what still stands there.
      for (const userId of [ANN, BEN]) {
        if (world.user() !== userId) world.happen.endSession();
        await world.happen.signIn(userId);
        await pass(60_000);
        for (let times = 0; times < 20 && form?.text; times += 1) {
          void form.send();
          await pass(60_000);
        }
      }
      const arrived = held(world.network.data).filter(({ text }) => text.startsWith('Text '));
      const texts = arrived.map(({ text }) => text);
      expect(texts).toEqual([...new Set(texts)]);
      expect(texts).toEqual(expect.arrayContaining([...written]));
      for (const { text, userId } of arrived) expect(text).toMatch(new RegExp(` of ${userId}$`));
    },
  };
}

const found: Step[][] = [
  // It has arrived, but neither its answer nor a look for it says so.
  ...[['fails'], Array(6).fill('has no valid token')].map((looks): Step[] => [
    ['requests', [['gets no answer', 200], ...looks.map((how) => [how, 20])]],
    ['send'],
    ['wait', 5000],
    ['send'],
  ]),
  // Both pages find the first text, and throw away what stands in the box by then.
  [['send'], ['send'], ['endSession']],
];

for (const [name, form] of Object.entries(forms))
  testSequences(name, mayHappen, (world) => writeIn(form, world), found);
