import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/shared/ui/Text';

export const Section = ({ title, children }: { title: string; children?: ReactNode }) => (
  <View style={styles.section}>
    <Text fontSize={26} fontWeight="800" role="heading">
      {title}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({ section: { gap: 8, marginTop: 24 } });
