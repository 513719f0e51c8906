import { useEffect } from 'react';
import { Alert } from 'react-native';

import { alerts } from './alerts';

/** Shows the waiting alerts as the phone's own. */
export function AlertHost() {
  const [alert] = alerts.useItems();
  useEffect(() => {
    if (!alert) return;
    const { title = '', message, confirm, cancel, isDestructive, answer } = alert;
    const confirmButton = {
      text: confirm,
      style: isDestructive ? ('destructive' as const) : ('default' as const),
      onPress: () => answer(true),
    };
    const cancelButton = { text: cancel, style: 'cancel' as const, onPress: () => answer(false) };
    Alert.alert(title, message, cancel ? [cancelButton, confirmButton] : [confirmButton], {
      cancelable: Boolean(cancel),
      onDismiss: () => answer(false),
    });
  }, [alert]);
  return null;
}
