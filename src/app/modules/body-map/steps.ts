/** The steps of the tutorial and the info pages. */
export const STEPS = [
  { title: 'Pinch to Zoom', description: 'Pinch to zoom in and enlarge anywhere on the body map.' },
  {
    title: 'Select an Area',
    description: 'Select areas on the body map where you are experiencing pain or soreness.',
  },
  {
    title: 'Provide More Context',
    description: 'Provide your coach with more context by adding a rating, region, status, and any additional notes.',
  },
  {
    title: 'Stay Up to Date',
    description: 'Adjust current and historically data by tapping to edit and swiping to delete on any selected areas.',
  },
] as const;
