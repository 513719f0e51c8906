import type { HealthAccess, Measured, Readings } from './healthSource.types';
import { phone } from './phone';
import { midnight } from './wallClock';

// Plays the samples of a phone. They follow from the time alone, and so are the same whenever they are read.

export async function requestHealthAccess(): Promise<HealthAccess> {
  const isRefused = new URLSearchParams(globalThis.location?.search).get('health') === 'refused';
  return phone === 'android' && isRefused ? 'refused' : 'given';
}
export const openHealthAccess = async () => {};

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const NIGHT_ENDS = 7;

const source = { sourceId: 'Browser', sourceName: 'Browser' };

/** The hours, in the phone's zone, that overlap the window. */
function hours(from: Date, to: Date): Date[] {
  const first = new Date(from).setMinutes(0, 0, 0);
  return Array.from({ length: Math.ceil((to.getTime() - first) / HOUR) }, (_, count) => new Date(first + count * HOUR));
}

/** Looks random, from 0 to 1. */
const chance = (at: number) => Math.abs(Math.sin(at / 7919) * 43758) % 1;

type ByHour = (hour: Date) => number;
const steps: ByHour = (hour) => (hour.getHours() < NIGHT_ENDS ? 0 : 200 + chance(hour.getTime()) * 900);
const restingEnergy: ByHour = (hour) => 64 + chance(hour.getTime());
const activeEnergy: ByHour = (hour) => steps(hour) / 20;

/** The hour's sum so far. It grows evenly, and so isn't a whole number: phones split what lies in two hours. */
const soFar = (hour: Date, to: Date, ofHour: ByHour) =>
  ofHour(hour) * Math.min(1, (to.getTime() - hour.getTime()) / HOUR);

const byHour = (ofHour: ByHour) => async (from: Date, to: Date) =>
  hours(from, to).flatMap((start) => {
    const value = soFar(start, to, ofHour);
    return value ? { value, start, end: new Date(start.getTime() + HOUR) } : [];
  });

const byDay =
  (ofHour: ByHour, asTold = (total: number) => total) =>
  async (from: Date, to: Date) => {
    const days: Measured[] = [];
    for (let start = midnight(from); start < to; start = midnight(start, 1)) {
      const next = midnight(start, 1);
      const all = hours(start, next < to ? next : to).reduce((sum, hour) => sum + soFar(hour, to, ofHour), 0);
      const value = asTold(all);
      if (value) days.push({ value, start, end: new Date(next.getTime() - SECOND) });
    }
    return days;
  };

/** One a minute: an iPhone's samples are moments, Android's are averages. */
async function heartRates(from: Date, to: Date): Promise<Measured[]> {
  const measured: Measured[] = [];
  for (let minute = Math.floor(from.getTime() / MINUTE) * MINUTE; minute < to.getTime(); minute += MINUTE) {
    const start = new Date(minute + (phone === 'ios' ? Math.round(chance(minute) * 50 * SECOND) : 0));
    const end = phone === 'ios' ? start : new Date(minute + MINUTE - SECOND);
    const isNight = start.getHours() < NIGHT_ENDS;
    const value = Math.round((isNight ? 48 : 62) + chance(minute) * (isNight ? 10 : 50));
    if (start >= from && end < to) measured.push({ value, start, end, ...source });
  }
  return measured;
}

const variability = async (from: Date, to: Date) =>
  hours(from, to)
    .filter((at) => at >= from && at < to)
    .map((at) => ({ value: 45 + chance(at.getTime()) * 30, start: at, end: at, ...source }));

/** Of each night, in minutes from midnight: asleep from the first, awake from the second, and so on. */
const NIGHT = [-64, 25, 31, 118, 121, 203, 212, 305, 309, 409];
/** The watch hands over the night after breakfast. */
const NIGHT_COMES = 7.5 * HOUR;

async function sleep(from: Date, to: Date) {
  const measured: Measured[] = [];
  for (let day = midnight(from); day.getTime() + NIGHT_COMES <= to.getTime(); day = midnight(day, 1)) {
    const times = NIGHT.map((minutes) => new Date(new Date(day).setMinutes(minutes)));
    times.slice(1).forEach((end, place) => {
      const value = place % 2 ? 0 : 1;
      // Android leaves out the times awake.
      const isTold = end > from && (phone === 'ios' || value);
      if (isTold) measured.push({ value, start: times[place] as Date, end, ...source });
    });
  }
  return measured;
}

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
        [3, byDay(steps, Math.round)],
        [1, heartRates],
      ];

export const onNewSamples = (_listener: () => void) => () => {};
export const forgetNewSamples = () => {};
