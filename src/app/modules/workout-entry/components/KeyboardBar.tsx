import { Keyboard, View } from 'react-native';

import { setDataEntryInputRefsCurrentIndex } from '@/modules/workouts';
import { themed } from '@/shared/theme/Theme';
import { IconButton } from '@/shared/ui/IconButton';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { cellsOf, focusedCell } from '../grid/focusedCell';
import { coversFooter, keepsKeyboard } from '../keyboard';
import type { OpenItem } from '../openItem';
import { FOOTER } from './Footer';
import { QuickWeights } from './QuickWeights';

/** The bar above the keyboard: the name of the cell, arrows to its neighbours, and "Done". */
export function KeyboardBar({ openItem }: { openItem: OpenItem }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const cell = useAppSelector(focusedCell(openItem));
  const cells = cellsOf(openItem.item);
  const goTo = (next: number) => () => dispatch(setDataEntryInputRefsCurrentIndex(next));
  if (!cell) return null;
  const index = cells.indexOf(cell);
  const step = { color: styles.tint.color, size: 20, style: styles.step };
  return (
    <View {...keepsKeyboard} style={[styles.bar, !coversFooter && styles.aboveFooter]}>
      <QuickWeights cell={cell} openItem={openItem} />
      <View style={styles.row}>
        <IconButton
          {...step}
          glyph="left-arrow"
          isDisabled={index === 0}
          label="Previous value"
          onPress={goTo(index - 1)}
        />
        <IconButton
          {...step}
          glyph="right-arrow"
          isDisabled={index === cells.length - 1}
          label="Next value"
          onPress={goTo(index + 1)}
        />
        <Text fontWeight="600" numberOfLines={1} style={styles.place}>
          {openItem.item.type === 'C' ? 'Round' : 'Set'} {cell.setId} · {cell.title}
        </Text>
        <Pressable onPress={Keyboard.dismiss} style={styles.done}>
          <Text style={styles.tint}>Done</Text>
        </Pressable>
      </View>
    </View>
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  bar: {
    backgroundColor: colors.card,
    borderTopColor: colors.border,
    borderTopWidth: 1,
  },
  // Where no keyboard covers the footer, that stays in place, under the finger that is about to press it.
  aboveFooter: { bottom: FOOTER, left: 0, position: 'absolute', right: 0 },
  row: { alignItems: 'center', flexDirection: 'row', height: 48, paddingHorizontal: 4 },
  step: { width: 52 },
  place: { flex: 1, textAlign: 'center' },
  done: { alignItems: 'flex-end', height: 48, paddingHorizontal: 16, width: 104 },
  tint: { color: isDarkMode ? '#fff' : '#007AFF', fontWeight: '600' },
}));
