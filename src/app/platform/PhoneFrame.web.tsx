import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { MAX_FRAME_WIDTH } from './frame.web';

export const PhoneFrame = ({ children }: { children: ReactNode }) => (
  <View style={styles.window}>
    <View style={styles.frame}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', backgroundColor: '#11141d' },
  // A transform makes this box the one that fixed things inside it are placed by.
  // Clipped, not hidden: a hidden overflow is scrolled to an input that is still rising with its sheet.
  frame: {
    flex: 1,
    width: '100%',
    maxWidth: MAX_FRAME_WIDTH,
    overflow: 'clip' as 'hidden',
    transform: [{ translateX: 0 }],
  },
});
