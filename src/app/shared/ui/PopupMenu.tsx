/*
 * Measures a button in the window and lays a menu beside it, in an overlay. Opening sets the state
 * at once, while the measured place arrives in a callback; a menu without a place is drawn with
 * zero opacity. `Menu` measures its own page as well, turns the button's place into coordinates of
 * that page, and fits the panel between the edges of the screen. A press on the backdrop, the
 * overlay's `onBack` and the choice of an item each close it.
 */
import { type ReactNode, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useFrameSize } from '@/platform/frame';
import { keyboardTop } from '@/shared/onKeyboard';
import { radius, raised } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';

import { Backdrop } from './Backdrop';
import { GlyphIcon, type GlyphName } from './GlyphIcon';
import { Overlay } from './Overlay';
import { LongPress, Pressable } from './Pressable';
import { OpenedView } from './reader/OpenedView';
import { Text } from './Text';

export type MenuItem = { glyph: GlyphName; label: string; onPress: () => void; isDestructive?: boolean };

type Props = {
  /** What the button opens, for screen readers. */
  label: string;
  /**
   * The labels are also the React keys, so no two items may share one.
   */
  items: MenuItem[];
  /** The button's look. */
  children: ReactNode;
  isBusy?: boolean;
  isDisabled?: boolean;
  /** Opens by a long press on anything in it. For screen readers, give the items to what names that, too. */
  isHidden?: boolean;
  style?: StyleProp<ViewStyle>;
};

/**
 * In window coordinates; `Menu` converts them to those of its own page.
 */
type Place = { x: number; y: number; width: number; height: number };

/**
 * Fixed, because `Menu` computes the panel's place without measuring the panel.
 */
const WIDTH = 220;
const ROW = 48;

/** A button, and beside it the menu that it opens. */
export function PopupMenu({ label, items, children, isHidden = false, ...button }: Props) {
  const target = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  const [place, setPlace] = useState<Place>();
  // The last place stays in the state after closing, so a second opening starts from it until the
  // new measurement arrives.
  const open = () => {
    setOpen(true);
    target.current?.measureInWindow((x, y, width, height) => setPlace({ x, y, width, height }));
  };
  const close = () => setOpen(false);
  return (
    <>
      {isHidden ? (
        <LongPress value={open}>
          <Pressable {...button} accessible={false} focusable={false} isStill ref={target} role="none">
            {children}
          </Pressable>
        </LongPress>
      ) : (
        <Pressable
          {...button}
          aria-expanded={isOpen}
          aria-haspopup="menu"
          aria-label={label}
          onPress={open}
          ref={target}
        >
          {children}
        </Pressable>
      )}
      {isOpen ? (
        <Overlay keepsKeyboard onBack={close}>
          <Menu close={close} items={items} label={label} place={place} />
        </Overlay>
      ) : null}
    </>
  );
}

type MenuProps = Pick<Props, 'items' | 'label'> & { close: () => void; place?: Place };

function Menu({ items, label, close, place }: MenuProps) {
  const styles = useStyles();
  const { colors } = useTheme();
  const screen = useFrameSize();
  const { top: clock, bottom } = useSafeAreaInsets();
  const page = useRef<View>(null);
  // In a wide browser window the app doesn't begin at the left edge.
  const [start, setStart] = useState({ x: 0, y: 0 });
  // Computed, not measured, so each row has to stay exactly `ROW` high. Three items give 3 * 48 +
  // 2 * 4 = 152.
  const height = items.length * ROW + 2 * styles.panel.padding;

  // With the page beginning at 300 in the window, a button measured at 700 lies at 400 in the
  // page.
  const x = (place?.x ?? 0) - start.x;
  const y = (place?.y ?? 0) - start.y;
  // The keyboard or the phone's own buttons may cover the foot of the screen.
  const foot = keyboardTop() || screen.height - bottom;
  // With a button at y 600 that is 44 high, three items and a foot at 760, the menu would end at
  // 600 + 44 + 152 = 796, so it goes above, at 600 - 152 = 448.
  const isBelow = y + (place?.height ?? 0) + height < foot;
  // Centred on the button, but kept 8 from the sides: for a button at x 340 that is 44 wide, on a
  // screen of 390, the centred 252 becomes 390 - 220 - 8 = 162.
  const left = Math.max(8, Math.min(x + (place?.width ?? 0) / 2 - WIDTH / 2, screen.width - WIDTH - 8));
  const top = Math.max(clock + 8, isBelow ? y + (place?.height ?? 0) : y - height);
  return (
    <View
      onLayout={() => page.current?.measureInWindow((pageX, pageY) => setStart({ x: pageX, y: pageY }))}
      ref={page}
      style={StyleSheet.absoluteFill}
    >
      <Backdrop onPress={close} />
      <OpenedView aria-label={label} role="menu" style={[styles.panel, { left, top }, !place && styles.unplaced]}>
        {items.map(({ glyph, label: text, onPress, isDestructive }) => (
          <Pressable
            key={text}
            isRow
            onPress={() => {
              // Comes before the action, so the menu closes even if the action throws.
              close();
              onPress();
            }}
            role="menuitem"
            style={styles.row}
          >
            <GlyphIcon color={isDestructive ? colors.red : undefined} name={glyph} size={17} />
            <Text color={isDestructive ? colors.red : undefined} numberOfLines={1} style={styles.text}>
              {text}
            </Text>
          </Pressable>
        ))}
      </OpenedView>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  panel: {
    ...raised,
    backgroundColor: colors.card,
    borderColor: colors.border,
    borderRadius: radius.field,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: 'hidden',
    padding: 4,
    position: 'absolute',
    width: WIDTH,
  },
  unplaced: { opacity: 0 },
  row: { borderRadius: radius.badge, gap: 12, height: ROW, paddingHorizontal: 12 },
  text: { flex: 1 },
}));
