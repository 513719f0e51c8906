import { useState } from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';

import { AppBottomSheet } from './AppBottomSheet';
import { GlyphIcon } from './GlyphIcon';
import { SelectList, selectListHeight } from './SelectList';
import { Text } from './Text';

export type SelectOption<Value> = {
  value: Value;
  label: string;
  /** In the closed box, in place of the label. */
  shortLabel?: string;
  /** In the list, but not to be chosen. */
  isDisabled?: boolean;
};

type Props<Value> = {
  /** Names the field to screen readers, and heads the open list. */
  label: string;
  options: readonly SelectOption<Value>[];
  value: Value | undefined;
  onChange: (value: Value) => void;
  /** First in the list; the closed box shows it as long as the value is none of the options. */
  placeholder?: SelectOption<Value>;
  style?: StyleProp<ViewStyle>;
};

/** One choice out of a list, which opens in a sheet. A long list has a search. */
export function SelectField<Value extends string | number>({
  label,
  options,
  value,
  onChange,
  placeholder,
  style,
}: Props<Value>) {
  const styles = useStyles();
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const chosen = options.find((option) => option.value === value);
  const rows = placeholder ? [placeholder, ...options] : options;

  const choose = (option: SelectOption<Value>) => {
    setOpen(false);
    onChange(option.value);
  };

  return (
    <>
      <Pressable
        aria-expanded={isOpen}
        aria-label={chosen ? `${label}: ${chosen.label}` : (placeholder?.label ?? label)}
        onPress={() => setOpen(true)}
        role="button"
        style={({ pressed }) => [styles.box, pressed && styles.pressed, style]}
      >
        <Text color={chosen ? colors.text : colors.lightText[0]} fontSize={18} numberOfLines={1} style={styles.text}>
          {chosen ? (chosen.shortLabel ?? chosen.label) : placeholder?.label}
        </Text>
        <GlyphIcon color={colors.lightText[0]} name="down-arrow" size={14} />
      </Pressable>
      <AppBottomSheet
        // The list scrolls; the sheet is drawn by its handle.
        enableContentPanningGesture={false}
        isOpen={isOpen}
        onDismiss={() => setOpen(false)}
        renderContent={() => <SelectList label={label} onChoose={choose} options={rows} value={value} />}
        snapPoints={[selectListHeight(rows.length)]}
      />
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  // As high as a text input beside it.
  box: {
    alignItems: 'center',
    backgroundColor: colors.background[0],
    borderColor: colors.border,
    borderRadius: 10,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 8,
    minHeight: 56,
    outlineColor: colors.focus[0],
    paddingHorizontal: 15,
  },
  pressed: { opacity: 0.6 },
  text: { flex: 1 },
}));
