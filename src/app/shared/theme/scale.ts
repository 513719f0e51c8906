/**
 * Corners: `card` for whatever is raised, `control` for buttons, `field` for inputs, pictures and flat panels, `badge`
 * for marks, `round` for pills and circles. Distances are steps of 4, with 16 at the page's edge.
 */
export const radius = { badge: 4, field: 10, control: 12, card: 24, round: 999 };

/**
 * The shadow of what lies above a page. Always a `boxShadow`: with `elevation` Android draws a view over its
 * neighbours, and an iPhone's own shadow is cut off with the content.
 */
export const raised = { boxShadow: '0 2px 10px rgba(0, 0, 0, 0.1)' };

/** Text sizes: `<Text size="small">` or `fontSize: textSize.small`. */
export const textSize = { caption: 12, small: 14, body: 16, large: 18, title: 20, heading: 24, page: 34 };

export type TextSize = keyof typeof textSize;
