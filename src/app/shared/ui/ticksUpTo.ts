/** Round numbers from 0, about five of them, none above the highest: 0, 50, 100, 150, 200 for 231. */
export function ticksUpTo(highest: number): number[] {
  const rough = highest / 5;
  const power = 10 ** Math.floor(Math.log10(rough));
  const step = power * ([1, 2, 5].find((factor) => rough / power < factor * 1.2) ?? 10);
  return Array.from({ length: Math.floor(highest / step + 1e-9) + 1 }, (_, index) =>
    Number((index * step).toPrecision(12)),
  );
}
