/** Only iOS lets an app change its icon: see appIcon.ios.ts. */

/** The name of the icon in use; "default" is the standard one. */
export const getIconName = async (): Promise<string> => 'default';

/** Without a name: the standard icon. */
export const setAppIcon = async (_name?: string): Promise<void> => {};
