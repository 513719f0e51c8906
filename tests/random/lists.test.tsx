import { Provider } from 'react-redux';

import { withPage } from '@/store/loadFrom';

import { pass } from './clock';
import { COLE, type List, lists, type Row, type Shown, writeMessage } from './lists';
import { type Random, type Step, testSequences } from './sequences';
import { phoneMay, type World } from './world';

// Cole reads a list, while others write and his other phone deletes. Whatever happens: once all is well again, the list
// shows what the service holds.

const mayHappen = {
  ...phoneMay,
  open: () => undefined,
  turn: (random: Random) => random(3),
  scroll: () => undefined,
  leaveTop: () => undefined,
  pull: () => undefined,
  write: (random: Random) => ({ from: random(60), times: random.one([1, 1, 1, 1, 2, 2, 27, 51]) }),
  remove: (random: Random) => random(60),
  removeHere: (random: Random) => random(60),
  blockLinks: () => undefined,
};

const found: Step[][] = [
  // There and back, before the first answer has come.
  [['turn', 1], ['open'], ['turn', 0], ['turn', 1]],
  // There before his last list has been brought up to date.
  [['requests', [['gets no answer', 3000]]], ['open'], ['turn', 2]],
  // So much was written that the newest page and the rows held don't meet.
  [['blockLinks'], ['write', { from: 47, times: 27 }], ['write', { from: 48, times: 1 }]],
  // A row moves up over the border of two pages.
  [
    ['turn', 0],
    ['wait', 1000],
    ['remove', 30],
  ],
  // The same, while he reads on below a first page that comes anew.
  [['wait', 1000], ['scroll'], ['remove', 30], ['open'], ['leaveTop'], ['wait', 1000], ['scroll']],
];

/** So much of everything that each list has several pages. */
function fill({ data, ask }: World['network']) {
  const copies = <Of extends { id: number }>(rows: Of[]) =>
    [10_000, 20_000].flatMap((more) => structuredClone(rows).map((row) => ({ ...row, id: row.id + more })));
  for (const one of data.conversations) one.isReadOnly = false;
  data.conversations.push(...copies(data.conversations));
  data.posts.push(...copies(data.posts));
  data.journal.push(...copies(data.journal));
  data.notifications.push(...copies(data.notifications));
  for (const [place, one] of data.notifications.entries())
    Object.assign(one, { userId: COLE, timestamp: Date.now() / 1000 - 60 * place });
  for (let count = 0; count < 40; count += 1) ask(...writeMessage());
}

let shown: Shown;
function Page({ useList }: Pick<List, 'useList'>) {
  shown = useList();
  return null;
}

async function readList({ useList, isLive = false, write, remove, removeHere, turn }: List, world: World) {
  const { network, store } = world;
  fill(network);
  await world.signIn(COLE);

  let visits = 0;
  let hasLinks = true;
  /** Nobody tells this phone that they are. */
  const gone = new Set<number>();

  function held() {
    const rows = new Map<number, Row>();
    for (let page = 1, before = -1; before < rows.size; page += 1) {
      before = rows.size;
      const path = shown.path.includes('{page}') ? shown.path.replace('{page}', `${page}`) : withPage(shown.path, page);
      for (const row of network.ask<Row[]>(COLE, 'GET', path)) rows.set(row.id, row);
    }
    return [...rows.values()];
  }

  const happen = {
    ...world.happen,
    async open() {
      // Time for the live link: after three openings in vain there is no other one.
      await pass(100);
      visits += 1;
      await world.show(
        <Provider store={store}>
          <Page key={visits} useList={useList} />
        </Provider>,
      );
    },
    turn: (at: number) => turn?.(at, store),
    scroll: () => shown.loadMore?.(),
    leaveTop: () => shown.onScroll?.({ nativeEvent: { contentOffset: { y: 500 } } } as never),
    pull: () => void shown.reload(),
    async write({ from, times }: { from: number; times: number }) {
      for (const row of held().slice(from, from + times)) {
        network.ask(...write(row));
        await pass(1000);
      }
    },
    async remove(place: number) {
      // So long the feed takes its pages for unchanged.
      await pass(30_000);
      const row = held()[place];
      if (!row || !remove) return;
      network.ask(...remove(row));
      gone.add(row.id);
    },
    removeHere(place: number) {
      const row = shown.data?.[place] as Row | undefined;
      if (!row || !removeHere) return;
      void store.dispatch(removeHere(row)).then(({ status }) => status === 'done' || gone.add(row.id));
    },
    /** Some networks let none through. */
    blockLinks() {
      hasLinks = false;
      network.blockLinks();
    },
  };

  async function expectAll(isNewest: boolean) {
    for (let page = 0; page < 50 && shown.hasMore; page += 1) {
      shown.loadMore?.();
      await pass(1000);
    }
    expect(shown.hasMore).toBeFalsy();
    const rows = held();
    const textOf = ({ id, latestMessage, isComplete }: Partial<Row>) => [id, latestMessage?.id, isComplete].join(' ');
    const texts = rows.map(textOf);
    const seen = shown.data ?? [];
    // Without a link, what others have written since is not there yet.
    const first = isNewest ? 0 : texts.findIndex((text) => seen.map(textOf).includes(text));
    const isOld = ({ id }: { id: number }) => {
      const place = rows.findIndex((row) => row.id === id);
      return place === -1 ? !gone.has(id) : place >= first;
    };
    expect(seen.filter(isOld).map(textOf)).toEqual(texts.slice(first));
  }

  await happen.open();
  return {
    happen,
    async check() {
      // What has failed offers another try.
      expect(shown.data ?? shown.hasFailed).toBeTruthy();
      if (shown.data && shown.loadMore) await expectAll(isLive && hasLinks);
      // One of the newest is deleted, and he reads on while the first page comes anew: it tells so.
      const row = held()[5];
      if (row && remove) network.ask(...remove(row));
      // Without a link it may still stand further down, where it was before its newest message.
      if (row && isLive && !hasLinks) gone.add(row.id);
      await happen.open();
      happen.leaveTop();
      await pass(5000);
      await expectAll(true);
      void shown.reload();
      await pass(5000);
      await expectAll(true);
    },
  };
}

for (const [name, list] of Object.entries(lists)) {
  // Steps that this list doesn't have say nothing.
  const own = Object.entries(mayHappen).filter(
    ([step]) => !['turn', 'remove', 'removeHere'].includes(step) || step in list,
  );
  testSequences(name, Object.fromEntries(own), (world) => readList(list, world), found);
}
