import { LinearGradient } from 'expo-linear-gradient';
import { ActivityIndicator, StyleSheet } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

const looks = {
  go: ['#0dcc8a', '#0dcc8a'],
  leave: ['#ff6600', 'rgb(252, 96, 118)'],
  back: ['#686868', '#686868'],
} as const;

type Props = { label: string; onPress: () => void; look?: keyof typeof looks; isLoading?: boolean };

/** A button of the pages that lead to a connection. Its colours don't follow the organisation's. */
export const WideButton = ({ label, onPress, look = 'go', isLoading = false }: Props) => (
  <Pressable aria-label={label.trim()} isBusy={isLoading} onPress={onPress} style={styles.button}>
    <LinearGradient colors={looks[look]} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={StyleSheet.absoluteFill} />
    {isLoading ? (
      <ActivityIndicator color="white" />
    ) : (
      <Text color="white" fontWeight="700" numberOfLines={1} size="large">
        {label}
      </Text>
    )}
  </Pressable>
);

const styles = StyleSheet.create({
  button: { alignItems: 'center', borderRadius: radius.control, height: 52, overflow: 'hidden' },
});
