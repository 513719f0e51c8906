import { lazy, Suspense, useRef } from 'react';
import { ActivityIndicator, StyleSheet, type View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

// Loaded when the first document opens.
const Pdf = lazy(() => import('react-native-pdf'));

type Props = { url: string; onFail: () => void };

export function PdfPage({ url, onFail }: Props) {
  const page = useRef<View>(null);
  return (
    <Suspense>
      <Animated.View entering={FadeIn.duration(250)} ref={page} style={styles.page}>
        <Pdf
          // The download goes on when the page has closed, and may fail then.
          onError={() => page.current && onFail()}
          renderActivityIndicator={() => <ActivityIndicator color="white" size="large" />}
          source={{ uri: url }}
          style={styles.page}
          trustAllCerts={false}
        />
      </Animated.View>
    </Suspense>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
