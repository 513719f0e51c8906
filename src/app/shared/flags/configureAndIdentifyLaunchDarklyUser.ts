import { appVersion, phone } from '@/platform/phone';
import type { CurrentUser } from '@/shared/types';

import { launchDarklyClient } from './launchDarklyClient';

let isIdentified = false;

/** Tells the flag service who is signed in. Only the first user of each run counts. */
export function configureAndIdentifyLaunchDarklyUser(user: CurrentUser) {
  const { id, accountCode, admin, organizationAccessLevel } = user;
  const isIncomplete = [id, accountCode, admin, organizationAccessLevel].includes(undefined as never);
  if (isIdentified || isIncomplete) return;
  isIdentified = true;
  void launchDarklyClient.identify({
    kind: 'user',
    key: String(id),
    firstName: user.first,
    lastName: user.last,
    email: user.email,
    custom: {
      accountCode: String(accountCode),
      admin: String(admin === 1),
      appVersion,
      organizationAccessLevel: String(organizationAccessLevel),
      platform: phone,
    },
  });
}
