// Draws the figure of the body map, and writes its regions as paths: node --import tsx scripts/body-figure/make.mjs

import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import svgpath from 'svgpath';

import { areaOf, distanceTo } from '../../src/app/modules/body-map/figure/shapes.ts';
import { armOutline, back, front, head, trunk, wholeArm } from './curves.mjs';
import { both, grow, line, minus, mirrored, rounded, shifted, shrink, union } from './paths.mjs';

/** Between regions, between them and the outline, and of their corners. */
const [GAP, EDGE, ROUND] = [6, 4, 4];

const half = union(trunk, wholeArm);
const silhouette = union(half, mirrored(half));
const inside = minus(shrink(silhouette, EDGE), grow(head, GAP));
const upperArm = minus(armOutline, shrink(trunk, 2));
const seam = line(
  [
    [0, 180],
    [0, 1400],
  ],
  GAP,
);

/** Cuts the regions out of the man, one after the other. A side is his own: in front his left is the viewer's right. */
function regionsOf(view, curves, middle) {
  let taken;
  const found = [];
  const add = (name, shape) => {
    const d = svgpath(shifted(shape, middle).toSVGString()).abs().round(0).rel().toString();
    found.push({ slug: name, d });
  };
  const isOnBothViews = (part) => part in front && part in back;
  for (const [part, { area, cuts = [], isInMiddle, isOnArm, round = ROUND }] of Object.entries(curves)) {
    let region = both(isInMiddle ? union(area, mirrored(area)) : minus(area, seam), inside);
    if (isOnArm) region = both(region, upperArm);
    if (taken) region = minus(region, taken);
    taken = taken ? union(taken, grow(region, GAP)) : grow(region, GAP);
    const allCuts = isInMiddle ? cuts.flatMap((one) => [one, mirrored(one)]) : cuts;
    const shape = rounded(minus(region, ...allCuts), round);
    if (isInMiddle) {
      add(part, shape);
      continue;
    }
    const end = isOnBothViews(part) ? `-${view}` : '';
    add(`${part}-${view === 'front' ? 'left' : 'right'}${end}`, shape);
    add(`${part}-${view === 'front' ? 'right' : 'left'}${end}`, mirrored(shape));
  }
  add(`head-${view}`, head);
  return found;
}

/** So far from all others a finger has its room: 10 points at the size of the screen. */
const ROOM = 28;

/** Where a touch is clear of all other regions and, as far as that allows, deep in its own. */
function withMiddles(regions) {
  const all = regions.map((region) => ({ ...region, area: areaOf(region.d) }));
  return all.map(({ slug, d, area }) => {
    const others = all.filter((other) => other.slug !== slug);
    let best = Number.NEGATIVE_INFINITY;
    let middle;
    for (let x = area.left; x <= area.right; x += 4) {
      for (let y = area.top; y <= area.bottom; y += 4) {
        const own = distanceTo(area, [x, y], 10);
        if (own > 10) continue;
        const room = Math.min(ROOM, ...others.map((other) => distanceTo(other.area, [x, y], ROOM)));
        const worth = room - own / 4;
        if (worth > best) [best, middle] = [worth, [Math.round(x), Math.round(y)]];
      }
    }
    const { shapes, ...box } = area;
    return { slug, d, middle, box };
  });
}

const drawing = (view, curves, middle) => ({
  outline: svgpath(shifted(silhouette, middle).toSVGString()).abs().round(0).rel().toString(),
  regions: withMiddles(regionsOf(view, curves, middle)),
});

const figure = { front: drawing('front', front, 362), back: drawing('back', back, 1086) };
const file = fileURLToPath(new URL('../../src/app/modules/body-map/figure/figure.generated.json', import.meta.url));
writeFileSync(file, `${JSON.stringify(figure)}\n`);
