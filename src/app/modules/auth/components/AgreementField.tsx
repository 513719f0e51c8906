import { type GestureResponderEvent, Linking, View } from 'react-native';

import { settings } from '@/platform/settings';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Pressable } from '@/shared/ui/Pressable';
import { choiceKeys } from '@/shared/ui/reader/choiceKeys';
import { Text } from '@/shared/ui/Text';

const terms = `${settings.website}terms-of-use`;
// Makes browsers treat it as a link.
const address = { href: terms };

const openTerms = (event: GestureResponderEvent) => {
  event.preventDefault();
  void Linking.openURL(terms);
};

type Props = { isAccepted: boolean; onChange: (isAccepted: boolean) => void };

/** A box to accept the user agreement, and a link to read it in the phone's browser. */
export function AgreementField({ isAccepted, onChange }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const toggle = () => onChange(!isAccepted);
  return (
    <View>
      <Pressable
        {...choiceKeys(toggle)}
        aria-checked={isAccepted}
        aria-label="I acknowledge and agree to the Pelidor User Agreement."
        onPress={toggle}
        role="checkbox"
        style={styles.sentence}
      >
        <View style={[styles.ring, isAccepted && { borderColor: colors.green }]}>
          {isAccepted ? <View style={styles.dot} /> : null}
        </View>
        <Text>I acknowledge and agree to the</Text>
      </Pressable>
      <Text {...address} onPress={openTerms} role="link" style={styles.link}>
        Pelidor User Agreement.
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  sentence: { alignItems: 'center', flexDirection: 'row', gap: 12, justifyContent: 'flex-start', paddingTop: 12 },
  ring: {
    alignItems: 'center',
    borderColor: colors.hint,
    borderRadius: radius.round,
    borderWidth: 2,
    height: 24,
    justifyContent: 'center',
    width: 24,
  },
  dot: { backgroundColor: colors.green, borderRadius: radius.round, height: 12, width: 12 },
  // Below the sentence that it ends.
  link: { alignSelf: 'flex-start', marginLeft: 36, minHeight: 44, textDecorationLine: 'underline' },
}));
