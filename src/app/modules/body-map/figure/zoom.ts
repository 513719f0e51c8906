/** The magnification of an area, and where its corner has moved to. */
export type Zoom = { scale: number; x: number; y: number };
type Place = { x: number; y: number };

const MOST = 3;

/** Enlarges so that what was at `from` comes to `to`. The area stays filled. */
export function zoomTo(
  start: Zoom,
  scale: number,
  from: Place,
  to: Place,
  size: { width: number; height: number },
): Zoom {
  'worklet';
  const next = Math.min(MOST, Math.max(1, scale));
  const move = (at: number, corner: number, target: number, length: number) =>
    Math.min(0, Math.max(length * (1 - next), target - ((at - corner) * next) / start.scale));
  return {
    scale: next,
    x: move(from.x, start.x, to.x, size.width),
    y: move(from.y, start.y, to.y, size.height),
  };
}

/** The point of the content at a place of the enlarged area. */
export const under = ({ scale, x, y }: Zoom, at: Place): Place => ({ x: (at.x - x) / scale, y: (at.y - y) / scale });
