import { useState } from 'react';
import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';

import { GlyphIcon } from '../GlyphIcon';
import { PopupMenu } from '../PopupMenu';
import type { SwipeAction } from './SwipeableItem';

/** Stands at the end of its row, visible only while it has the focus. */
export function RowMenu({ actions }: { actions: readonly SwipeAction[] }) {
  const styles = useStyles();
  const [hasFocus, setFocus] = useState(false);
  if (!actions.length) return null;
  return (
    <View
      onBlur={() => setFocus(false)}
      onFocus={() => setFocus(true)}
      style={[styles.place, hasFocus ? null : styles.unseen]}
    >
      <PopupMenu items={[...actions]} label="More" style={styles.button}>
        <GlyphIcon name="dots" size={20} style={styles.dots} />
      </PopupMenu>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  place: { bottom: 0, justifyContent: 'center', position: 'absolute', right: 8, top: 0 },
  button: { backgroundColor: colors.control, borderRadius: radius.control },
  // Touches go to the row.
  unseen: { opacity: 0, pointerEvents: 'none' },
  dots: { alignSelf: 'center' },
}));
