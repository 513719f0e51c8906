import { useEffect } from 'react';
import { Alert } from 'react-native';

import { phone } from '@/platform/phone';
import { useIsAppInFront } from '@/platform/useIsAppInFront';

import { alerts } from './alerts';

/** Shows the waiting alerts as the phone's own. */
export function AlertHost() {
  const [alert] = alerts.useItems();
  // Android loses what comes while another app is in front, and would never tell an answer: no alert could follow. So each
  // shows when the user is back, in place of the same one if that was open.
  const isHeard = useIsAppInFront() || phone === 'ios';
  useEffect(() => {
    if (!alert || !isHeard) return;
    const { title = '', message, confirm, cancel, isDestructive, answer } = alert;
    let isReplaced = false;
    const confirmButton = {
      text: confirm,
      style: isDestructive ? ('destructive' as const) : ('default' as const),
      onPress: () => answer(true),
    };
    const cancelButton = { text: cancel, style: 'cancel' as const, onPress: () => answer(false) };
    Alert.alert(title, message, cancel ? [cancelButton, confirmButton] : [confirmButton], {
      cancelable: Boolean(cancel),
      onDismiss: () => isReplaced || answer(false),
    });
    return () => {
      isReplaced = true;
    };
  }, [alert, isHeard]);
  return null;
}
