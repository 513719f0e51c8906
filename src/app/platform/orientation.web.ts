export const lockPortrait = async (): Promise<void> => {};
