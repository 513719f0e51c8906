/** A browser has none to change. It remembers the name, to try the settings with. */
let icon = 'default';

export const getIconName = async (): Promise<string> => icon;

export const setAppIcon = async (name?: string): Promise<void> => {
  icon = name || 'default';
};
