/** When the finger lifts, browsers send a click to whatever has opened under it. */
export function ignoreLift() {
  const stop = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
  };
  document.addEventListener('click', stop, { capture: true, once: true });
  // Some browsers send none.
  document.addEventListener('pointerdown', () => document.removeEventListener('click', stop, true), {
    capture: true,
    once: true,
  });
}
