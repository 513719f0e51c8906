/** Always the same for a seed: `random(6)` is below 6, `random.one(rows)` is one of them. */
export function randomFrom(seed: number) {
  let state = seed;
  const random = (below: number) => {
    state = (state * 48271) % 2147483647;
    return state % below;
  };
  const one = <Item>(items: readonly Item[]) => items[random(items.length)] as Item;
  return Object.assign(random, { one });
}
