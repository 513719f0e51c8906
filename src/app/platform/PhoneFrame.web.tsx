import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { MAX_FRAME_WIDTH } from './frame.web';

// A card stack fixes the height of the page by a style sheet, which stays as it is once that stack has closed.
document.body.style.height = '100%';

export const PhoneFrame = ({ children }: { children: ReactNode }) => (
  <View style={styles.window}>
    <View style={styles.frame}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', backgroundColor: '#11141d' },
  // A transform places `position: fixed` within this box. `clip`, not `hidden`: browsers scroll a hidden overflow to an
  // input that is still rising with its sheet.
  frame: {
    flex: 1,
    width: '100%',
    maxWidth: MAX_FRAME_WIDTH,
    overflow: 'clip' as 'hidden',
    transform: [{ translateX: 0 }],
  },
});
