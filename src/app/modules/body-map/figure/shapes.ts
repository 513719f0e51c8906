export type Point = readonly [x: number, y: number];

const STEPS = 4;

/** The closed shapes of an SVG path, as points along their edges. Knows only the commands that the figure uses. */
export function shapesOf(path: string): Point[][] {
  const shapes: Point[][] = [];
  let here: Point = [0, 0];
  const go = (numbers: number[], isFirst = false) => {
    const [x0, y0] = isFirst ? [0, 0] : here;
    const points = Array.from(
      { length: numbers.length / 2 },
      (_, index): Point => [x0 + (numbers[2 * index] ?? 0), y0 + (numbers[2 * index + 1] ?? 0)],
    );
    const start = here;
    here = points.at(-1) ?? here;
    if (points.length === 1) return [here];
    return Array.from({ length: STEPS }, (_, step) => onCurve([start, ...points], (step + 1) / STEPS));
  };
  for (const [, letter = '', text = ''] of path.matchAll(/([a-z])([^a-z]*)/gi)) {
    const numbers = (text.match(/-?[\d.]+/g) ?? []).map(Number);
    const size = { c: 6, q: 4 }[letter] ?? 2;
    for (let index = 0; index < numbers.length; index += size) {
      const isStart = letter.toLowerCase() === 'm' && index === 0;
      if (isStart) shapes.push([]);
      shapes.at(-1)?.push(...go(numbers.slice(index, index + size), letter === 'M' && isStart));
    }
    // A closed shape ends where it began.
    if (letter === 'z') here = shapes.at(-1)?.[0] ?? here;
  }
  return shapes;
}

/** The point at `part` (0 to 1) of a Bézier curve. */
function onCurve(points: readonly Point[], part: number): Point {
  const [first = [0, 0], ...rest] = points;
  if (rest.length === 0) return first;
  const between = rest.map(([x, y], index): Point => {
    const [x0, y0] = points[index] ?? first;
    return [x0 + (x - x0) * part, y0 + (y - y0) * part];
  });
  return onCurve(between, part);
}

export type Box = { left: number; right: number; top: number; bottom: number };
export type Area = Box & { shapes: Point[][] };

export function areaOf(path: string): Area {
  const shapes = shapesOf(path);
  const xs = shapes.flat().map(([x]) => x);
  const ys = shapes.flat().map(([, y]) => y);
  return { shapes, left: Math.min(...xs), right: Math.max(...xs), top: Math.min(...ys), bottom: Math.max(...ys) };
}

export const distanceToBox = ({ left, right, top, bottom }: Box, [x, y]: Point): number =>
  Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom));

/** Distance from a point to the nearest shape of an area, negative inside it. Beyond `limit` it isn't measured. */
export function distanceTo({ shapes, ...box }: Area, [x, y]: Point, limit = Number.POSITIVE_INFINITY): number {
  const toBox = distanceToBox(box, [x, y]);
  if (toBox > limit) return toBox;
  let nearest = Number.POSITIVE_INFINITY;
  let isInside = false;
  for (const shape of shapes) {
    let [x0, y0] = shape.at(-1) ?? [0, 0];
    for (const [x1, y1] of shape) {
      const [dx, dy] = [x1 - x0, y1 - y0];
      const part = ((x - x0) * dx + (y - y0) * dy) / (dx * dx + dy * dy || 1);
      const along = Math.max(0, Math.min(1, part));
      nearest = Math.min(nearest, Math.hypot(x0 + along * dx - x, y0 + along * dy - y));
      if (y0 > y !== y1 > y && x < x0 + ((y - y0) / dy) * dx) isInside = !isInside;
      [x0, y0] = [x1, y1];
    }
  }
  return isInside ? -nearest : nearest;
}
