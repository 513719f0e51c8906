/**
 * For a button that a finger has to hold: keys and screen readers press it at once, and a tap does nothing. It reacts
 * to the first touch, without waiting for a swipe.
 */
export const holdKeys = (act: () => void) => ({
  delayPressIn: 0,
  onPress(event: object) {
    const isTap = (event as UIEvent).detail > 0;
    if (!isTap) act();
  },
});
