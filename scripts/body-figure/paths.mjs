// Operations on closed shapes.

import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const require = createRequire(import.meta.url);
const PathKit = await require('pathkit-wasm/bin/pathkit.js')({
  wasmBinary: readFileSync(require.resolve('pathkit-wasm/bin/pathkit.wasm')),
});
const { UNION, DIFFERENCE, INTERSECT } = PathKit.PathOp;

/** Marks a point of a curve as a corner. */
export const C = 1;

/** The cubic curve from `b` to `c`, on its way from `a` to `d`. */
function curveTo(path, a, b, c, d) {
  const away = b[2] ? [(c[0] - b[0]) / 3, (c[1] - b[1]) / 3] : [(c[0] - a[0]) / 6, (c[1] - a[1]) / 6];
  const into = c[2] ? [(c[0] - b[0]) / 3, (c[1] - b[1]) / 3] : [(d[0] - b[0]) / 6, (d[1] - b[1]) / 6];
  path.cubicTo(b[0] + away[0], b[1] + away[1], c[0] - into[0], c[1] - into[1], c[0], c[1]);
}

/** A smooth closed curve through points. */
export function blob(points) {
  const at = (index) => points[(index + points.length) % points.length];
  const path = PathKit.NewPath();
  path.moveTo(at(0)[0], at(0)[1]);
  points.forEach((_, index) => {
    curveTo(path, at(index - 1), at(index), at(index + 1), at(index + 2));
  });
  path.close();
  return path;
}

function thick(path, width) {
  path.stroke({ width, join: PathKit.StrokeJoin.ROUND, cap: PathKit.StrokeCap.ROUND });
  path.simplify();
  return path;
}

/** A smooth line through points, as thick as `width`. */
export function line(points, width) {
  const path = PathKit.NewPath();
  path.moveTo(points[0][0], points[0][1]);
  for (let index = 0; index < points.length - 1; index += 1) {
    const [from, to] = [points[index], points[index + 1]];
    curveTo(path, points[index - 1] ?? from, from, to, points[index + 2] ?? to);
  }
  return thick(path, width);
}

function combine(a, b, how) {
  const result = a.copy();
  if (!result.op(b, how)) throw new Error('The shapes cannot be combined');
  return result;
}

export const union = (first, ...others) => others.reduce((a, b) => combine(a, b, UNION), first);
export const minus = (first, ...others) => others.reduce((a, b) => combine(a, b, DIFFERENCE), first);
export const both = (a, b) => combine(a, b, INTERSECT);

const rim = (path, by) => thick(path.copy(), 2 * by);
export const grow = (path, by) => union(path, rim(path, by));
export const shrink = (path, by) => minus(path, rim(path, by));
/** Rounds the corners and drops what is thinner than twice that. */
export const rounded = (path, by) => grow(shrink(path, by), by);

function moved(path, a, b, c, d, x, y) {
  const result = path.copy();
  result.transform(a, c, x, b, d, y, 0, 0, 1);
  return result;
}

export const mirrored = (path) => moved(path, -1, 0, 0, 1, 0, 0);
export const shifted = (path, x) => moved(path, 1, 0, 0, 1, x, 0);
/** Turned by an angle about the origin, which then comes to lie at `x`, `y`. */
export const hung = (path, angle, x, y) =>
  moved(path, Math.cos(angle), -Math.sin(angle), Math.sin(angle), Math.cos(angle), x, y);
