import { lazy, Suspense } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

// Loaded when the first document opens.
const Pdf = lazy(() => import('react-native-pdf'));

type Props = { url: string; onFail: () => void };

export const PdfPage = ({ url, onFail }: Props) => (
  <Suspense>
    <Animated.View entering={FadeIn.duration(250)} style={styles.page}>
      <Pdf
        onError={onFail}
        renderActivityIndicator={() => <ActivityIndicator color="white" size="large" />}
        source={{ uri: url }}
        style={styles.page}
        trustAllCerts={false}
      />
    </Animated.View>
  </Suspense>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
