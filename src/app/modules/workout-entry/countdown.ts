import type { Countdown } from '@/modules/workouts';

export const leftOf = ({ left, endsAt }: Countdown, now: number) =>
  endsAt === undefined ? left : Math.max(0, endsAt - now);

export const run = ({ left }: Countdown, now: number): Countdown => ({ left, endsAt: now + left });

export const pause = (countdown: Countdown, now: number): Countdown => ({ left: leftOf(countdown, now) });

type Rgb = readonly [number, number, number];
/** The colours until half of the time is left, at a quarter, and at the end. */
export type CountdownColours = readonly [full: Rgb, soon: Rgb, end: Rgb];

/** Blends the colours between half of the time and a quarter, and from there to the end. */
export function colourAt(shareLeft: number, [full, soon, end]: CountdownColours): string {
  const [from, to, way] = shareLeft > 0.25 ? [full, soon, (0.5 - shareLeft) * 4] : [soon, end, 1 - shareLeft * 4];
  const mix = (part: 0 | 1 | 2) => Math.round(from[part] + (to[part] - from[part]) * Math.max(0, way));
  return `rgb(${mix(0)}, ${mix(1)}, ${mix(2)})`;
}
