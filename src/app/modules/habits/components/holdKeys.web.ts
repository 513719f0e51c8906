/**
 * For what a finger holds: keys and screen readers do it at once, and a tap does nothing. The press shows at the first
 * touch, without the usual wait for a swipe.
 */
export const holdKeys = (act: () => void) => ({
  delayPressIn: 0,
  onPress(event: object) {
    const isTap = (event as UIEvent).detail > 0;
    if (!isTap) act();
  },
});
