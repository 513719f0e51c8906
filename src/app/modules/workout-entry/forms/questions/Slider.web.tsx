import { type KeyboardEvent, type PointerEvent, useRef } from 'react';

import { type SliderProps, SliderTrack, valueAt, within } from './SliderTrack';

/** Up to this distance it is open whether a finger moves the thumb or the page. */
const SLOP = 4;

export function Slider({ label, onChange, onRelease, ...place }: SliderProps) {
  const { min, max, value } = place;
  const drag = useRef<{ x: number; hasMoved: boolean }>(undefined);

  const follow = ({ clientX, currentTarget }: PointerEvent) => {
    const { left, width } = currentTarget.getBoundingClientRect();
    onChange(valueAt(clientX - left, width, place));
  };
  const handleDown = (event: PointerEvent) => {
    event.currentTarget.setPointerCapture(event.pointerId);
    drag.current = { x: event.clientX, hasMoved: false };
  };
  const handleMove = (event: PointerEvent) => {
    if (!drag.current) return;
    drag.current.hasMoved ||= Math.abs(event.clientX - drag.current.x) > SLOP;
    if (drag.current.hasMoved) follow(event);
  };
  const handleUp = (event: PointerEvent) => {
    if (!drag.current) return;
    drag.current = undefined;
    follow(event);
    onRelease();
  };
  const handleKey = (event: KeyboardEvent) => {
    const next = {
      ArrowRight: value + 1,
      ArrowUp: value + 1,
      ArrowLeft: value - 1,
      ArrowDown: value - 1,
      Home: min,
      End: max,
    }[event.key];
    if (next === undefined) return;
    event.preventDefault();
    onChange(within(next, place));
  };

  return (
    <div
      aria-label={label}
      aria-valuemax={max}
      aria-valuemin={min}
      aria-valuenow={value}
      onKeyDown={handleKey}
      onKeyUp={onRelease}
      // The finger scrolls the page.
      onPointerCancel={() => {
        drag.current = undefined;
        onRelease();
      }}
      onPointerDown={handleDown}
      onPointerMove={handleMove}
      onPointerUp={handleUp}
      role="slider"
      style={{
        cursor: 'pointer',
        display: 'flex',
        flex: 1,
        flexDirection: 'column',
        height: 56,
        justifyContent: 'center',
        touchAction: 'pan-y',
      }}
      tabIndex={0}
    >
      <SliderTrack {...place} />
    </div>
  );
}
