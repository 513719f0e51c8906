import Constants from 'expo-constants';

/** The icon of an organisation, as this build spells it. A build may lack the icon of one that came later. */
export const findIcon = (name = ''): string | undefined =>
  (Constants.expoConfig?.extra?.appIcons as string[] | undefined)?.find(
    (icon) => icon.toLowerCase() === name.toLowerCase(),
  );

export async function getIconName(): Promise<string> {
  const { getAppIconName } = await import('expo-alternate-app-icons');
  return getAppIconName() ?? 'default';
}

export async function setAppIcon(icon?: string): Promise<void> {
  const { setAlternateAppIcon } = await import('expo-alternate-app-icons');
  await setAlternateAppIcon(icon ?? null).catch((error) => console.warn('Error setting the app icon', error));
}
