export const lockPortrait = async (): Promise<void> => {};
export const allowTurning = async (): Promise<void> => {};
