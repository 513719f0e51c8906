/** For what a finger holds: keys do it at once. Its press shows at the first touch, where others wait for a swipe. */
export const holdKeys = (act: () => void) => ({
  delayPressIn: 0,
  onKeyDown(event: KeyboardEvent) {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    event.stopPropagation();
    act();
  },
});
