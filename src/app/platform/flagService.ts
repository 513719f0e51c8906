import type { LDClient, LDContext } from '@launchdarkly/react-native-client-sdk';

export type FlagUser = LDContext;
export type FlagService = Pick<LDClient, 'variation' | 'on' | 'flush'>;

/** The flags of a user: at once as they were last known, then as the service sends them. */
export async function startFlagService(key: string, user: FlagUser) {
  const { AutoEnvAttributes, ReactNativeLDClient } = await import('@launchdarkly/react-native-client-sdk');
  const client = new ReactNativeLDClient(key, AutoEnvAttributes.Disabled);
  return { client: client as FlagService, identified: client.identify(user) };
}
