import { settings } from '@/platform/settings';

/** Every flag, with its value until the service sends another. */
export const flagDefaults = {
  'ping-server-url': settings.website,
  wearables: false,
  'body-heat-maps': false,
  'habit-tracking': false,
  'delete-account': false,
  'journal-comments': false,
  'ios-background-wearable-sync': false,
};

export type FeatureFlagKey = keyof typeof flagDefaults;
export type FlagValue<Key extends FeatureFlagKey> = (typeof flagDefaults)[Key];
