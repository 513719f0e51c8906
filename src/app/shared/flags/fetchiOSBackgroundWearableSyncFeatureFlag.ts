import { launchDarklyClient } from './launchDarklyClient';

export const fetchiOSBackgroundWearableSyncFeatureFlag = (): boolean =>
  launchDarklyClient.read('ios-background-wearable-sync');
