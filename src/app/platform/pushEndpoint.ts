import AsyncStorage from '@react-native-async-storage/async-storage';

import { randomId } from './randomId';

export type PushUser = { id: number; first?: string; last?: string; email?: string };

const KEY = 'pushEndpoint';

async function readOrMakeId() {
  const saved = await AsyncStorage.getItem(KEY);
  if (saved) return saved;
  const made = randomId();
  await AsyncStorage.setItem(KEY, made);
  return made;
}

let id: Promise<string> | undefined;

/** The name by which the push service knows this phone. */
export function pushEndpointId(): Promise<string> {
  id ??= readOrMakeId();
  return id;
}

/** "ALL": no notifications for this phone. */
export type OptOut = 'ALL' | 'NONE';

/** What the push service is told of the phone's user. */
export const pushEndpoint = ({ id, first, last, email }: PushUser, deviceToken?: string, optOut?: OptOut) => ({
  ...(optOut && { OptOut: optOut }),
  Address: deviceToken,
  User: { UserId: String(id), UserAttributes: { first: [first], last: [last], email: [email] } },
});
