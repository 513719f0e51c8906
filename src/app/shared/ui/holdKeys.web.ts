/** For what a finger holds: keys do it at once. */
export const holdKeys = (act: () => void) => ({
  onKeyDown(event: KeyboardEvent) {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    event.stopPropagation();
    act();
  },
});
