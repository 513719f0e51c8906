/*
 * Draws a box with a label, where the whole row takes the press. The state lives with the parent:
 * a press reports the opposite of `isChecked`, and the tick changes when the new value comes back.
 * `Tick` is the drawing alone and handles no press itself.
 */
import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';

import { GlyphIcon } from '../GlyphIcon';
import { Pressable } from '../Pressable';
import { choiceKeys } from '../reader/choiceKeys';
import { Text } from '../Text';

type Props = { label: string; isChecked: boolean; onChange: (isChecked: boolean) => void };

export function CheckBox({ label, isChecked, onChange }: Props) {
  const styles = useStyles();
  // One function serves both the press and `choiceKeys`, so the two cannot drift apart. It reports
  // the wanted value, not just that something was pressed: from false it sends true.
  const toggle = () => onChange(!isChecked);
  return (
    <Pressable {...choiceKeys(toggle)} aria-checked={isChecked} onPress={toggle} role="checkbox" style={styles.row}>
      <Tick isOn={isChecked} />
      <Text size="small" style={styles.label}>
        {label}
      </Text>
    </Pressable>
  );
}

/** The box alone, for a row that can be pressed as a whole. */
export function Tick({ isOn }: { isOn: boolean }) {
  const styles = useStyles();
  return (
    <View style={[styles.box, isOn && styles.checked]}>
      {isOn ? <GlyphIcon color="white" name="checkmark" size={14} /> : null}
    </View>
  );
}

/**
 * The border stays 2 wide in both states and only its colour changes, so the box keeps its size.
 */
const useStyles = themed(({ colors }) => ({
  row: { alignItems: 'center', flexDirection: 'row', gap: 8, justifyContent: 'flex-start' },
  box: {
    alignItems: 'center',
    borderColor: colors.hint,
    borderRadius: radius.badge,
    borderWidth: 2,
    height: 22,
    justifyContent: 'center',
    width: 22,
  },
  checked: { backgroundColor: colors.green, borderColor: colors.green },
  label: { flexShrink: 1 },
}));
