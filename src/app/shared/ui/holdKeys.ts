/** For what a finger holds: screen readers do it at once. */
export const holdKeys = (act: () => void) => ({
  accessibilityActions: [{ name: 'activate' }],
  onAccessibilityAction: act,
});
