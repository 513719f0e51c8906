/** Coaches go from athlete to athlete and from day to day, and phones keep an app for weeks. */
const MOST = 100;

/** Holds what was loaded under its key, and lets go of what was loaded longest ago. */
export function putLatest<Value>(held: Record<string, Value>, key: string, value: NoInfer<Value>) {
  delete held[key];
  held[key] = value;
  for (const old of Object.keys(held).slice(0, -MOST)) delete held[old];
}
