export async function requestCameraPermission(): Promise<boolean> {
  const { requestCameraPermissionsAsync } = await import('expo-image-picker');
  return (await requestCameraPermissionsAsync()).granted;
}
