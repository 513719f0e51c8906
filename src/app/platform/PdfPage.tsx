import { lazy, Suspense } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

// Loaded when the first document opens.
const Pdf = lazy(() => import('react-native-pdf'));

export const PdfPage = ({ url }: { url: string }) => (
  <Suspense>
    <Animated.View entering={FadeIn.duration(250)} style={styles.page}>
      <Pdf source={{ uri: url }} trustAllCerts={false} style={styles.page} />
    </Animated.View>
  </Suspense>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
