import type { Measured, Readings } from './healthSource.types';
import { phone } from './phone';
import { midnight } from './wallClock';

// Works out from the time alone what a phone would have measured: the same for the same time, whenever it is asked.

const isRefused = () => new URLSearchParams(globalThis.location?.search).get('health') === 'refused';

export const requestHealthAccess = async (): Promise<boolean> => phone === 'ios' || !isRefused();

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const NIGHT_ENDS = 7;

const source = { sourceId: 'Browser', sourceName: 'Browser' };

/** Full hours where the phone is, of which some part lies in the window. */
function hours(from: Date, to: Date): Date[] {
  const first = new Date(from).setMinutes(0, 0, 0);
  return Array.from({ length: Math.ceil((to.getTime() - first) / HOUR) }, (_, count) => new Date(first + count * HOUR));
}

/** From 0 to 1, in no order that shows. */
const chance = (at: number) => Math.abs(Math.sin(at / 7919) * 43758) % 1;

type ByHour = (hour: Date) => number;
const steps: ByHour = (hour) => (hour.getHours() < NIGHT_ENDS ? 0 : 200 + Math.round(chance(hour.getTime()) * 900));
const restingEnergy: ByHour = () => 64;
const activeEnergy: ByHour = (hour) => Math.round(steps(hour) / 20);

/** What has come together in the part of the hour that is over. */
const soFar = (hour: Date, to: Date, ofHour: ByHour) =>
  Math.round(ofHour(hour) * Math.min(1, (to.getTime() - hour.getTime()) / HOUR));

const byHour = (ofHour: ByHour) => async (from: Date, to: Date) =>
  hours(from, to).flatMap((start) => {
    const value = soFar(start, to, ofHour);
    return value ? { value, start, end: new Date(start.getTime() + HOUR) } : [];
  });

const byDay = (ofHour: ByHour) => async (from: Date, to: Date) => {
  const days: Measured[] = [];
  for (let start = midnight(from); start < to; start = midnight(start, 1)) {
    const next = midnight(start, 1);
    const value = hours(start, next < to ? next : to).reduce((sum, hour) => sum + soFar(hour, to, ofHour), 0);
    if (value) days.push({ value, start, end: new Date(next.getTime() - SECOND) });
  }
  return days;
};

/** One a minute: the moment itself, or the mean of the minute once that is over. */
async function heartRates(from: Date, to: Date): Promise<Measured[]> {
  const length = phone === 'ios' ? 0 : MINUTE - SECOND;
  const measured: Measured[] = [];
  for (let at = Math.ceil(from.getTime() / MINUTE) * MINUTE; at + length < to.getTime(); at += MINUTE) {
    const isNight = new Date(at).getHours() < NIGHT_ENDS;
    const value = Math.round((isNight ? 48 : 62) + chance(at) * (isNight ? 10 : 50));
    measured.push({ value, start: new Date(at), end: new Date(at + length), ...source });
  }
  return measured;
}

const variability = async (from: Date, to: Date) =>
  hours(from, to)
    .filter((at) => at >= from && at < to)
    .map((at) => ({ value: 45 + Math.round(chance(at.getTime()) * 30), start: at, end: at, ...source }));

const sleep = async (from: Date, to: Date) =>
  hours(from, to)
    .map((start) => ({ value: 1, start, end: new Date(start.getTime() + HOUR), ...source }))
    .filter(({ start, end }) => start.getHours() < NIGHT_ENDS && end > from && end <= to);

export const readings: Readings =
  phone === 'ios'
    ? [
        [5, byHour(activeEnergy)],
        [4, byHour(restingEnergy)],
        [3, byHour(steps)],
        [1, heartRates],
        [6, variability],
        [2, sleep],
      ]
    : [
        [5, byDay((hour) => activeEnergy(hour) + restingEnergy(hour))],
        [2, sleep],
        [3, byDay(steps)],
        [1, heartRates],
      ];

export const onNewSamples = (_listener: () => void) => () => {};
export const forgetNewSamples = () => {};
