import { useEffect, useRef } from 'react';
import { Alert } from 'react-native';

import { useIsAppActive } from '@/platform/useIsAppInFront';

import { alerts } from './alerts';

/** Shows the waiting alerts as the phone's own. */
export function AlertHost() {
  const [alert] = alerts.useItems();
  const shown = useRef<typeof alert>(undefined);
  // Phones lose an alert that comes while something else is in front. Without its answer no other could follow.
  const isActive = useIsAppActive();
  useEffect(() => {
    if (!alert || !isActive || shown.current === alert) return;
    shown.current = alert;
    const { title = '', message, confirm, cancel, isDestructive, mustAnswer, answer } = alert;
    const confirmButton = {
      text: confirm,
      style: isDestructive ? ('destructive' as const) : ('default' as const),
      onPress: () => answer(true),
    };
    const cancelButton = { text: cancel, style: 'cancel' as const, onPress: () => answer(false) };
    Alert.alert(title, message, cancel ? [cancelButton, confirmButton] : [confirmButton], {
      cancelable: Boolean(cancel) && !mustAnswer,
      onDismiss: () => answer(false),
    });
  }, [alert, isActive]);
  return null;
}
