import { useEffect, useState } from 'react';

import { authedClient, readAnswer } from '@/platform/http';
import { phone } from '@/platform/phone';
import { hasNotificationPermission, setPushOptOut } from '@/platform/push';
import { pushEndpointId } from '@/platform/pushEndpoint';
import { record, text } from '@/platform/schema';
import { useSavedSwitch } from '@/shared/drafts/useSavedSwitch';
import { showAlert } from '@/shared/feedback/alerts';
import type { CurrentUser } from '@/shared/types';
import { useAppSelector, useCurrentUser } from '@/store/hooks';
import { failureText, readFailure, UNKNOWN_ERROR } from '@/store/serverFailure';
import type { Outcome } from '@/store/serverOperation';

import { SettingSwitch } from './SettingCard';

const NOT_ALLOWED =
  "Notifications are now enabled on the Pelidor side, but it looks like your phone's notification settings for this app " +
  'are not allowing us to deliver PUSH notifications. On your device navigate to Settings > Notifications > Training and ' +
  'toggle Allow Notifications to ON.';

/** Whether notifications come to this phone, as far as the service knows it. */
async function isPushOn(): Promise<boolean> {
  const answer = await authedClient.get(`/me/pinpoint/endpoints/${await pushEndpointId()}`);
  return readAnswer(record({ OptOut: text }), answer).OptOut === 'NONE';
}

export function PushSwitch() {
  const user = useCurrentUser() as CurrentUser;
  const deviceToken = useAppSelector(({ notifications }) => notifications.data.deviceToken) ?? undefined;
  const [known, setKnown] = useState<boolean>();
  // What the user has chosen meanwhile is newer than the answer.
  useEffect(() => {
    isPushOn().then(
      (isOn) => setKnown((chosen) => chosen ?? isOn),
      () => {},
    );
  }, []);

  const save = async (isWanted: boolean): Promise<Outcome<unknown>> => {
    if (isWanted && phone === 'ios' && !(await hasNotificationPermission().catch(() => true))) {
      void showAlert('PUSH Notifications', NOT_ALLOWED);
    }
    try {
      await setPushOptOut(user, isWanted ? 'NONE' : 'ALL', deviceToken);
      setKnown(isWanted);
      return { status: 'done', result: undefined };
    } catch (error) {
      void showAlert('Error', failureText(readFailure(error), UNKNOWN_ERROR));
      return { status: 'dropped' };
    }
  };
  return <SettingSwitch {...useSavedSwitch('push', known ?? false, save)} title="PUSH Notifications" />;
}
