import { StyleSheet } from 'react-native';

import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

/** At the right of a header: applies what was chosen. */
export const DoneButton = ({ onPress }: { onPress: () => void }) => (
  <Pressable onPress={onPress} style={styles.button}>
    <Text size="large">Done</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  button: { height: 48, justifyContent: 'center', paddingHorizontal: 16 },
});
