import { phone } from './phone';

/** Browsers have no app icon. This one plays an iPhone that has them all, and remembers the name. */
let inUse = 'default';

export const findIcon = (name?: string): string | undefined => (phone === 'ios' && name) || undefined;

export const getIconName = async (): Promise<string> => inUse;

export const setAppIcon = async (icon?: string): Promise<void> => {
  inUse = icon ?? 'default';
};
