import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { AppBottomSheet } from '../sheets/AppBottomSheet';
import { PickerField } from './PickerField';
import { SelectList, selectListHeight } from './SelectList';

export type SelectOption<Value> = {
  value: Value;
  label: string;
  /** In the closed box, in place of the label. */
  shortLabel?: string;
  /** Shown in the list, but can't be chosen. */
  isDisabled?: boolean;
};

type Props<Value> = {
  /** Names the field to screen readers, and heads the open list. */
  label: string;
  options: readonly SelectOption<Value>[];
  value: Value | undefined;
  onChange: (value: Value) => void;
  /** First in the list. The closed box shows it while nothing else is chosen. */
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
  const [isOpen, setOpen] = useState(false);
  const chosen = options.find((option) => option.value === value);
  const rows = placeholder ? [placeholder, ...options] : options;

  const choose = (option: SelectOption<Value>) => {
    setOpen(false);
    onChange(option.value);
  };

  return (
    <>
      <PickerField
        chosen={chosen && (chosen.shortLabel ?? chosen.label)}
        isOpen={isOpen}
        label={chosen ? `${label}: ${chosen.label}` : (placeholder?.label ?? label)}
        onPress={() => setOpen(true)}
        placeholder={placeholder?.label}
        style={style}
      />
      <AppBottomSheet
        isOpen={isOpen}
        label={label}
        onDismiss={() => setOpen(false)}
        renderContent={() => <SelectList label={label} onChoose={choose} options={rows} value={value} />}
        snapPoints={[selectListHeight(rows.length)]}
      />
    </>
  );
}
