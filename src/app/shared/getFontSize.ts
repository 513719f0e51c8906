/** Scales a text size to the width of the screen. */
export function getFontSize(size: number, screenWidth: number, smallFactor = 0.8, mediumFactor = 1): number {
  if (screenWidth < 360) return size * smallFactor;
  return screenWidth < 768 ? size * mediumFactor : size;
}
