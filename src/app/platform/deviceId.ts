import { getAndroidId, getIosIdForVendorAsync } from 'expo-application';

import { phone } from './phone';

/** Names this phone to the service as a source of health data. */
export const deviceId = async (): Promise<string> =>
  (phone === 'ios' ? await getIosIdForVendorAsync() : getAndroidId()) ?? '';
