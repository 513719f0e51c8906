/** Phones keep an app running for weeks, and coaches look at many athletes and days. */
const MOST = 100;

/** Puts a value under its key, and drops the oldest if there are too many. */
export function putLatest<Value>(held: Record<string, Value>, key: string, value: NoInfer<Value>) {
  delete held[key];
  held[key] = value;
  for (const old of Object.keys(held).slice(0, -MOST)) delete held[old];
}
