/** Only iOS lets an app change its icon: see appIcon.ios.ts. */

/** The icon that the app has under this name, if it has one. */
export const findIcon = (_name?: string): string | undefined => undefined;

/** The name of the icon in use; "default" is the standard one. */
export const getIconName = async (): Promise<string> => 'default';

/** Without an icon: the standard one. */
export const setAppIcon = async (_icon?: string): Promise<void> => {};
