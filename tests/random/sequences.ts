import { randomFrom } from '../unit/random';
import { pass } from './clock';
import { createWorld, type World } from './world';

export type Random = ReturnType<typeof randomFrom>;
/** What happens, and with what: `['wait', 1000]`. */
export type Step = [name: string, what?: unknown];

/** What the steps do in a new world, and what holds in the end, whatever they were. */
type Model = (world: World) => Promise<{
  happen: Record<string, (what: never) => unknown>;
  check: () => Promise<void>;
}>;

const { SEQUENCES = '40', SEED = '1', STEPS } = process.env;

/** The steps with less at one place: without that step, or with less in its list. */
function withLess(steps: Step[], at: number): Step[][] {
  const [name, what] = steps[at] as Step;
  const lists = Array.isArray(what)
    ? what.flatMap((one, place) => [what.toSpliced(place, 1), ...(one === null ? [] : [what.with(place, null)])])
    : [];
  return [steps.toSpliced(at, 1), ...lists.map((list) => steps.with(at, [name, list]))];
}

async function play(model: Model, steps: Step[]) {
  const world = await createWorld();
  try {
    const { happen, check } = await model(world);
    for (const [name, what] of steps) {
      await happen[name]?.(what as never);
      await pass(0);
    }
    await world.calm();
    await check();
  } finally {
    await world.close();
  }
}

/**
 * Plays random sequences of what may happen, always the same ones. The first that fails makes the test fail, with the
 * shortest part of it that does so, too.
 */
export function testSequences(
  name: string,
  mayHappen: Record<string, (random: Random) => unknown>,
  model: Model,
  /** Sequences that have found a fault. They are played first. */
  found: Step[][] = [],
) {
  const faultOf = (steps: Step[]) =>
    play(model, steps).then(
      () => undefined,
      (error: Error) => error,
    );

  async function shorten(steps: Step[], fault: Error) {
    let [shortest, last] = [steps, fault];
    for (let at = steps.length - 1; at >= 0; at -= 1) {
      for (const shorter of withLess(shortest, at)) {
        const found = await faultOf(shorter);
        if (!found) continue;
        [shortest, last] = [shorter, found];
        // Once more at the same place.
        at = Math.min(at + 1, shorter.length);
        break;
      }
    }
    last.message += `\n\nTo play it again: STEPS='${JSON.stringify(shortest)}' npx jest tests/random -t '${name}'`;
    return last;
  }

  test(
    name,
    async () => {
      if (STEPS) return play(model, JSON.parse(STEPS));
      const random = randomFrom(Number(SEED));
      const make = () => {
        // A few kinds at a time come together in more ways.
        const kinds = Array.from({ length: 1 + random(6) }, () => random.one(Object.entries(mayHappen)));
        return Array.from({ length: 2 + random(14) }, (): Step => {
          const [what, choose] = random.one(kinds);
          return [what, choose(random)];
        });
      };
      for (let count = 0; count < found.length + Number(SEQUENCES); count += 1) {
        const steps = found[count] ?? make();
        const fault = await faultOf(steps);
        if (fault) throw await shorten(steps, fault);
      }
    },
    24 * 60 * 60 * 1000,
  );
}
