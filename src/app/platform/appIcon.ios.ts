export async function getIconName(): Promise<string> {
  const { getAppIconName } = await import('expo-alternate-app-icons');
  return getAppIconName() ?? 'default';
}

export async function setAppIcon(name?: string): Promise<void> {
  const { setAlternateAppIcon } = await import('expo-alternate-app-icons');
  // A build may lack the icon of an organisation that came later.
  await setAlternateAppIcon(name || null).catch((error) => console.warn('Error setting the app icon', error));
}
