import { Pressable, StyleSheet } from 'react-native';

import { Text } from '@/shared/ui/Text';

/** At the right of a header: takes over what was chosen. */
export const DoneButton = ({ onPress }: { onPress: () => void }) => (
  <Pressable onPress={onPress} role="button" style={({ pressed }) => [styles.button, pressed && styles.pressed]}>
    <Text fontSize={18}>Done</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  button: { height: 48, justifyContent: 'center', paddingHorizontal: 16 },
  pressed: { opacity: 0.5 },
});
