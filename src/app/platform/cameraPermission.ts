/** A browser asks by itself. The phones: see cameraPermission.android.ts and cameraPermission.ios.ts. */
export const requestCameraPermission = async (): Promise<boolean> => true;
