import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';

import { Text } from './Text';

/** Below the last row: more is coming, or that was all. */
export function ListEnd({ hasMore, text }: { hasMore: boolean; text: string }) {
  const { colors } = useTheme();
  return (
    <View style={styles.box}>
      {hasMore ? (
        <ActivityIndicator color={colors.text} size="large" />
      ) : (
        <Text color={colors.quiet} fontWeight="700" size="small">
          {text}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', height: 130, paddingTop: 24 } });
