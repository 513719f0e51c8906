import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Text } from '@/shared/ui/Text';

import { alerts } from './alerts';
import { Dialog } from './Dialog';

/** Draws the waiting alerts: browsers have none that fits the app. */
export function AlertHost() {
  const styles = useStyles();
  const [alert] = alerts.useItems();
  if (!alert) return null;
  const { title, message, confirm, cancel, isDestructive, mustAnswer, answer } = alert;
  return (
    <Dialog isOpen onCancel={cancel && !mustAnswer ? () => answer(false) : undefined} title={title}>
      {message ? <Text textAlign="center">{message}</Text> : null}
      <View style={styles.buttons}>
        {cancel ? <Button label={cancel} look="plain" onPress={() => answer(false)} style={styles.button} /> : null}
        <Button
          label={confirm}
          look={isDestructive ? 'danger' : 'primary'}
          onPress={() => answer(true)}
          style={styles.button}
        />
      </View>
    </Dialog>
  );
}

const useStyles = themed(() => ({ buttons: { flexDirection: 'row', gap: 8 }, button: { flex: 1 } }));
