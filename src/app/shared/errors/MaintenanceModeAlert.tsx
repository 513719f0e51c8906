import { type GestureResponderEvent, Linking } from 'react-native';

import { settings } from '@/platform/settings';
import { Dialog } from '@/shared/feedback/Dialog';
import { setMaintenanceModeAlertVisibility } from '@/shared/state/actions';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

// With `href` a browser treats the text as a real link.
const address = { href: settings.statusPage };

const openStatusPage = (event: GestureResponderEvent) => {
  event.preventDefault();
  void Linking.openURL(settings.statusPage);
};

export function MaintenanceModeAlert() {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  return (
    <Dialog isOpen title="Maintenance Mode">
      <Text textAlign="center">
        Pelidor is currently under maintenance. Please visit{' '}
        <Text {...address} onPress={openStatusPage} role="link" style={styles.link}>
          {settings.statusPage}
        </Text>{' '}
        to check the current status of Pelidor servers.
      </Text>
      <Button label="Close" onPress={() => dispatch(setMaintenanceModeAlertVisibility(false))} />
    </Dialog>
  );
}

const useStyles = themed(({ colors }) => ({
  link: { color: colors.lightBlue, textDecorationLine: 'underline' },
}));
