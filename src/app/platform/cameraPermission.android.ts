import { PermissionsAndroid } from 'react-native';

export async function requestCameraPermission(): Promise<boolean> {
  const answer = await PermissionsAndroid.request('android.permission.CAMERA', {
    title: 'Pelidor App Camera Permission',
    message: 'Pelidor App needs access to your camera ',
    buttonNegative: 'Cancel',
    buttonPositive: 'OK',
  });
  return answer === 'granted';
}
