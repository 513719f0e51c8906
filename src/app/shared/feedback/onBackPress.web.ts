/** Takes the Escape key until the answer is called. */
export function onBackPress(handler: () => void) {
  const handleKey = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.isComposing) handler();
  };
  // On its way down: text inputs let no key bubble.
  document.addEventListener('keydown', handleKey, true);
  return () => document.removeEventListener('keydown', handleKey, true);
}
