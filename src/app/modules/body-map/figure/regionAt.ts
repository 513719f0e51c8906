import figure from './figure.generated.json';
import { type Area, areaOf, distanceTo, distanceToBox, type Point } from './shapes';

export type Side = keyof typeof figure;

const areas = new Map<string, Area>();

function areaOfRegion({ slug, d }: { slug: string; d: string }) {
  const area = areas.get(slug) ?? areaOf(d);
  areas.set(slug, area);
  return area;
}

/** The region under a finger or, within reach, the nearest one: some are narrower than a finger. */
export function regionAt(side: Side, point: Point, reach: number): string | undefined {
  let [nearest, found] = [reach, undefined as string | undefined];
  for (const region of figure[side].regions) {
    // Reading the paths of all regions would delay the first touch.
    if (distanceToBox(region.box, point) > nearest) continue;
    const distance = distanceTo(areaOfRegion(region), point, nearest);
    if (distance < nearest) [nearest, found] = [distance, region.slug];
  }
  return found;
}
