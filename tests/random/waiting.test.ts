import { removeIssues, saveIssue } from '@/modules/body-map/operations';
import type { BodyMapDayIssues } from '@/modules/body-map/types';
import { changeEntered, enteredFor, openItemOf, savePending } from '@/modules/workout-entry/openItem';
import { shownDay } from '@/modules/workouts/day/chosenDay';
import { loadChosenDay } from '@/modules/workouts/day/dayOperations';
import { setsToSend, withRows } from '@/modules/workouts/items/itemRows';
import { openWorkoutItem } from '@/modules/workouts/items/openItem';
import type { WorkoutItem } from '@/modules/workouts/types';

import { pass } from './clock';
import { fewFates } from './network';
import { type Random, type Step, testSequences } from './sequences';
import { ANN, BEN, phoneMay, usersMay, type World } from './world';

// Ann and Ben enter results and pains on one phone, which sends them by itself. Whatever happens: what each has entered last
// is with the service in the end, and nothing is there in the other's name.

const COLE = 7;
const DAY = '2027-01-01';
const PARTS = ['hip-left', 'chest-left', 'abs-upper'];

type Kind = {
  /** Enters a value at one of three places, if its page can be opened. */
  enter: (store: World['store'], place: number, value: string) => Promise<boolean>;
  remove?: (store: World['store'], place: number) => unknown;
  /** By place. */
  held: (network: World['network'], userId: number) => (string | undefined)[];
};

const isLift = ({ requiredValuesForAutosave }: WorkoutItem) => requiredValuesForAutosave?.join() === 'primary1,reps';
const liftOf = ({ ask }: World['network'], userId: number) =>
  ask<{ workoutItems: WorkoutItem[] }>(userId, 'GET', `/me/accounts/500/workouts/${DAY}`).workoutItems.find(isLift);
const userOf = ({ getState }: World['store']) =>
  getState().auth.data.currentUser as { id: number; accountCode: number };
const subjectOf = (store: World['store']) => ({ currentUser: userOf(store), userId: userOf(store).id });

const kinds = {
  results: {
    async enter({ dispatch, getState }, place, value) {
      if (!openItemOf(getState())) {
        void dispatch(loadChosenDay({ isQuiet: true }));
        await pass(100);
        const sections = shownDay(getState())?.sections ?? [];
        const section = sections.findIndex((items) => items.some(isLift));
        const at = sections[section]?.findIndex(isLift) ?? -1;
        const item = sections[section]?.[at];
        if (item) dispatch(openWorkoutItem(item, section, at));
      }
      const openItem = openItemOf(getState());
      if (!openItem) return false;
      const row = { setId: place + 1, primary1: value, reps: '5' };
      dispatch(changeEntered(openItem, withRows(enteredFor(openItem)(getState()).unsent, [row])));
      dispatch(savePending(openItem));
      return true;
    },
    held(network, userId) {
      const rows = liftOf(network, userId)?.tableData?.slice(0, 3) ?? [];
      return rows.map(({ values }) => values[0]?.value?.toString());
    },
  },
  pains: {
    async enter(store, place, additionalNotes) {
      const issue = { bodyPart: PARTS[place] as string, severity: 3, reportedDate: DAY, additionalNotes };
      store.dispatch(saveIssue(subjectOf(store), issue));
      return true;
    },
    remove: (store, place) =>
      store.dispatch(
        removeIssues(subjectOf(store), DAY, [{ bodyPart: PARTS[place] as string, severity: 3, reportedDate: DAY }]),
      ),
    held({ ask }, userId) {
      const { currentIssues } = ask<BodyMapDayIssues>(userId, 'GET', `/me/accounts/500/body-heat-map/${DAY}`);
      return PARTS.map((part) => currentIssues.find(({ bodyPart }) => bodyPart === part)?.additionalNotes ?? undefined);
    },
  },
} satisfies Record<string, Kind>;

const mayHappen = {
  ...usersMay,
  // What the service refuses is told, and not sent again.
  requests: (random: Random) => fewFates(random).filter((fate) => fate?.[0] !== 'is refused'),
  enter: (random: Random) => random(3),
  remove: (random: Random) => random(3),
};

async function enterIn({ enter, remove, held }: Kind, world: World) {
  /** By user and place, what was entered last; undefined if it was removed. */
  const entered = new Map<string, string | undefined>();
  let count = 0;

  await world.signIn(ANN);
  return {
    happen: {
      ...world.happen,
      async enter(place: number) {
        const user = world.user();
        if (!user) return;
        count += 1;
        // It ends with whose it is.
        const value = `${count * 100 + user}`;
        if (await enter(world.store, place, value)) entered.set(`${user} ${place}`, value);
      },
      remove(place: number) {
        if (!world.user() || !remove) return;
        remove(world.store, place);
        entered.set(`${world.user()} ${place}`, undefined);
      },
      logOut() {
        // He drops what waits.
        for (const key of entered.keys()) if (key.startsWith(`${world.user()} `)) entered.delete(key);
        world.happen.logOut();
      },
    },
    async check() {
      for (const userId of [ANN, BEN]) {
        if (world.user() !== userId) world.happen.endSession();
        await world.happen.signIn(userId);
        await pass(600_000);
        for (const [place, value] of held(world.network, userId).entries()) {
          const key = `${userId} ${place}`;
          if (entered.has(key)) expect([key, value]).toEqual([key, entered.get(key)]);
          if (value) expect(Number(value) % 100).toBe(userId);
        }
      }
    },
  };
}

// A pain is sent in two requests.
const found: Step[][] = [[['enter', 0], ['endSession'], ['signIn', BEN]]];

for (const [name, kind] of Object.entries(kinds))
  testSequences(name, mayHappen, (world) => enterIn(kind, world), found);

/** Ann enters the first two sets of a lift. Her coach enters the third one, and corrects hers or takes them back. */
async function enterTogether({ network, store, signIn, happen }: World) {
  const entered: (string | undefined)[] = [undefined, undefined, undefined];
  let count = 100;
  /** When the coach's last save arrives, and when her phone has looked after it at the latest. */
  let arrives = 0;
  let isSeen = 0;
  const enterAt = (place: number) => {
    count += 1;
    entered[place] = `${count}`;
    return `${count}`;
  };

  await signIn(ANN);
  return {
    happen: {
      ...happen,
      async enter(place: number) {
        if (Date.now() > arrives) isSeen = 0;
        await kinds.results.enter(store, place, enterAt(place));
        await pass(3000);
      },
      /** Her phone's next looks at the sets. */
      async loseLooks(times: number) {
        network.expect(Array(times).fill(['is lost', 20]));
        await pass(15_000);
        network.expect([]);
      },
      /** All sets go out as they were when he began. */
      coachEnters({ place, ms, isEmptied }: { place: number; ms: number; isEmptied?: boolean }) {
        // Two saves between two looks are as one to her phone.
        if (Date.now() < isSeen) return;
        arrives = Date.now() + ms;
        isSeen = arrives + 45_000;
        const lift = liftOf(network, ANN) as WorkoutItem;
        const set = isEmptied ? { primary1: '', reps: '' } : { primary1: enterAt(place), reps: '5' };
        if (isEmptied) entered[place] = undefined;
        const sets = setsToSend(lift, [{ setId: place + 1, ...set }]);
        const path = `/accounts/500/users/${ANN}/workouts/${DAY}/items/${lift.assignedId}`;
        setTimeout(() => network.ask(COLE, 'POST', path, sets), ms);
      },
    },
    check: async () => expect(kinds.results.held(network, ANN)).toEqual(entered),
  };
}

const corrections = [0, 1].map((place) => ({ place, ms: 0 }));
const takenBack = corrections.map((one) => ({ ...one, isEmptied: true }));
const ownSets = [0, 20, 200, 3000].map((ms) => ({ place: 2, ms }));
const mayHappenTogether = {
  wait: phoneMay.wait,
  enter: (random: Random) => random(2),
  loseLooks: (random: Random) => 1 + random(2),
  coachEnters: (random: Random) => random.one([...corrections, ...takenBack, ...ownSets]),
};
const foundTogether: Step[][] = [
  [
    ['enter', 0],
    ['coachEnters', ownSets[3]],
    ['enter', 0],
  ],
  [
    ['coachEnters', ownSets[2]],
    ['enter', 0],
    ['enter', 1],
    ['coachEnters', takenBack[1]],
  ],
  [
    ['enter', 1],
    ['coachEnters', ownSets[2]],
    ['enter', 1],
    ['loseLooks', 1],
  ],
];

testSequences('results of two people', mayHappenTogether, enterTogether, foundTogether);
