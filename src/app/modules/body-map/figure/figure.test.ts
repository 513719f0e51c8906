import figure from './figure.generated.json';
import { regionAt, type Side } from './regionAt';
import { shapesOf } from './shapes';
import { under, zoomTo } from './zoom';

const sides = ['front', 'back'] as const;
const slugsOf = (side: Side) => figure[side].regions.map(({ slug }) => slug);

const paired = (parts: string, end = '') =>
  parts.split(' ').flatMap((part) => ['left', 'right'].map((side) => `${part}-${side}${end}`));
const onBoth = 'neck trapezius deltoids triceps forearm hands adductors calves ankles feet';

test('both views have all their regions', () => {
  const front = [...paired('chest obliques biceps quadriceps knees tibialis'), ...paired(onBoth, '-front')];
  const back = [...paired('upper-back lower-back hip gluteal hamstring'), ...paired(onBoth, '-back')];
  expect(slugsOf('front').sort()).toEqual([...front, 'abs-upper', 'abs-lower', 'head-front'].sort());
  expect(slugsOf('back').sort()).toEqual([...back, 'head-back'].sort());
});

test('a side is his own: his left is on the right in front, and on the left from behind', () => {
  for (const side of sides) {
    for (const { slug, middle } of figure[side].regions) {
      const isOnRight = (middle[0] as number) > (side === 'front' ? 362 : 1086);
      if (/left|right/.test(slug))
        expect([slug, isOnRight]).toEqual([slug, slug.includes('left') === (side === 'front')]);
    }
  }
});

test.each<[string, Side, [number, number], string]>([
  ['top of the hamstring', 'back', [1160, 800], 'hamstring-right'],
  ['top of the adductors', 'back', [1120, 800], 'adductors-right-back'],
  ['lowest rib', 'front', [457, 495], 'chest-left'],
  ['kneecap', 'front', [442, 1000], 'knees-left'],
  ['shin just below the knee', 'front', [442, 1050], 'tibialis-left'],
])('the %s is no part of its neighbour', (_, side, place, slug) => expect(regionAt(side, place, 0)).toBe(slug));

test('a calf from the front has an inner and an outer shape', () => {
  const calf = figure.front.regions.find(({ slug }) => slug === 'calves-left-front');
  expect(shapesOf(calf?.d ?? '')).toHaveLength(2);
});

/** Of the drawing, in a point of the screen. */
const unit = 724 / 360;

test('a thumb hits every region: its middle, and 10 points around it', () => {
  for (const side of sides) {
    for (const { slug, middle } of figure[side].regions) {
      const [x = 0, y = 0] = middle;
      const around = Array.from({ length: 16 }, (_, index) => (index * Math.PI) / 8);
      const touches = around.map(
        (angle) => [x + 10 * unit * Math.cos(angle), y + 10 * unit * Math.sin(angle)] as const,
      );
      const hit = [[x, y] as const, ...touches].map((touch) => regionAt(side, touch, 16 * unit));
      expect([slug, ...new Set(hit)]).toEqual([slug, slug]);
    }
  }
  expect(regionAt('front', [20, 20], 16 * unit)).toBeUndefined();
});

test('no region covers another', () => {
  for (const side of sides) {
    for (const { slug, d } of figure[side].regions) {
      const edge = shapesOf(d).flatMap((shape) => shape.filter((_, index) => index % 8 === 0));
      expect([slug, ...new Set(edge.map((point) => regionAt(side, point, 2)))]).toEqual([slug, slug]);
    }
  }
});

test('what is enlarged stays under the fingers, and fills its place', () => {
  const size = { width: 390, height: 680 };
  const fingers = { x: 200, y: 300 };
  const twice = zoomTo({ scale: 1, x: 0, y: 0 }, 2, fingers, fingers, size);
  expect([twice.scale, under(twice, fingers)]).toEqual([2, fingers]);
  const moved = zoomTo(twice, 2.5, fingers, { x: 180, y: 320 }, size);
  expect(under(moved, { x: 180, y: 320 })).toEqual(fingers);
  expect(zoomTo(moved, 9, { x: 0, y: 0 }, { x: 900, y: 900 }, size)).toEqual({ scale: 3, x: 0, y: 0 });
  expect(zoomTo(moved, 0.2, fingers, fingers, size)).toEqual({ scale: 1, x: 0, y: 0 });
});
