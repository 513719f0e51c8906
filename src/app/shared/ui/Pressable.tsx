import { createContext, type Ref, use } from 'react';
import {
  Platform,
  Pressable as PlatformPressable,
  type PressableProps,
  type Role,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';

import { firstTap } from '@/shared/navigation/doubleTap';
import { themed } from '@/shared/theme/Theme';

import { ignoreLift } from './afterLongPress';
import { notePressed } from './reader/readerFocus';

/** What a long press does anywhere inside, even on a button with a press of its own. */
export const LongPress = createContext<(() => void) | undefined>(undefined);

/** Whether everything inside ignores touches. Screen readers would press all the same. */
export const Untouched = createContext(false);

type Props = Omit<PressableProps, 'disabled' | 'style'> & {
  ref?: Ref<View>;
  /** A row from edge to edge, with its parts side by side. A press tints it, and doesn't fade it. */
  isRow?: boolean;
  isDisabled?: boolean;
  /** Doesn't change its look while it is pressed. */
  isStill?: boolean;
  /** Takes no presses meanwhile; the content shows that something runs. */
  isBusy?: boolean;
  style?: StyleProp<ViewStyle>;
  /** For a button that stays on. */
  'aria-pressed'?: boolean;
};

/** iPhones read these roles as plain texts. */
const readAsButtons: (Role | undefined)[] = Platform.OS === 'ios' ? ['menuitem', 'tab'] : [];

/**
 * The base of everything that can be pressed: a button, unless it has another `role`. Screen readers name it by the
 * text in it. Without one it needs an `aria-label`.
 */
export function Pressable({
  isRow = false,
  isDisabled = false,
  isBusy = false,
  isStill = false,
  style,
  'aria-pressed': isOn,
  role = 'button',
  onPress,
  ...props
}: Props) {
  const styles = useStyles();
  // The same state is called "selected" on phones and "pressed" in browsers.
  const state = Platform.OS === 'web' ? { 'aria-pressed': isOn } : { 'aria-selected': isOn };
  const isOff = use(Untouched) || isDisabled || isBusy;
  const press =
    onPress &&
    firstTap((event) => {
      notePressed(event?.currentTarget);
      onPress(event);
    });
  const inherited = use(LongPress);
  const onLongPress = props.onLongPress ?? inherited;
  return (
    <PlatformPressable
      aria-busy={isBusy}
      aria-disabled={isOff}
      role={readAsButtons.includes(role) ? 'button' : role}
      {...(isOn !== undefined && state)}
      // An iPhone's screen reader would touch the middle of it, where something else may lie.
      {...(Platform.OS === 'ios' && press && !isOff && { onAccessibilityTap: press as () => void })}
      {...props}
      disabled={isOff}
      onPress={press}
      onLongPress={
        onLongPress &&
        ((event) => {
          ignoreLift();
          onLongPress(event);
        })
      }
      style={({ pressed }) => [
        styles.target,
        isRow && styles.row,
        style,
        pressed && !isStill && (isRow ? styles.tinted : styles.faded),
        isDisabled && styles.disabled,
      ]}
    />
  );
}

const useStyles = themed(({ colors }) => ({
  target: { justifyContent: 'center', minHeight: 44, minWidth: 44, outlineColor: colors.chosen },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 16,
    justifyContent: 'flex-start',
    outlineOffset: -2,
    paddingHorizontal: 16,
  },
  tinted: { backgroundColor: colors.pressed },
  faded: { opacity: 0.7 },
  disabled: { opacity: 0.4 },
}));
