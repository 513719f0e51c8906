const part = 'numeric';
const parts = { year: part, month: part, day: part, hour: part, minute: part, second: part } as const;
const clocks: Record<string, Intl.DateTimeFormat> = {};

let own = { zone: '', at: Number.NEGATIVE_INFINITY };

/** The phone's time zone. Asking is slow, and pages do it dozens of times: once a second is enough. */
function ownZone() {
  const at = Date.now();
  if (Math.abs(at - own.at) >= 1000) own = { zone: Intl.DateTimeFormat().resolvedOptions().timeZone, at };
  return own.zone;
}

/**
 * What a clock in this zone shows (without one: the phone's), as if it were UTC. After a journey `Date` keeps the zone
 * in which the app was started; `Intl` knows the new one.
 */
export function wallClock(at: Date, timeZone?: string): number {
  const zone = timeZone ?? ownZone();
  clocks[zone] ??= new Intl.DateTimeFormat('en-US', { timeZone, hour12: false, ...parts });
  const numbers = clocks[zone].format(at).match(/\d+/g) ?? [];
  const [month = 0, day, year = 0, hour = 0, minute, second] = numbers.map(Number);
  return Date.UTC(year, month - 1, day, hour % 24, minute, second);
}

const DAY = 24 * 60 * 60 * 1000;

const offset = (at: number) => wallClock(new Date(at)) - at;

/** The moment at which the phone's clock shows that. For the hour that is skipped in spring, an hour later is shown. */
export function momentAt(shown: number): Date {
  const moments = [-DAY, DAY].map((apart) => new Date(shown - offset(shown + apart)));
  return moments.find((moment) => wallClock(moment) === shown) ?? (moments[0] as Date);
}

/** The start of the day in the phone's zone, or of the one `days` later. */
export const midnight = (at: Date, days = 0) => momentAt((Math.floor(wallClock(at) / DAY) + days) * DAY);
