import { type Control, useController } from 'react-hook-form';
import { type TextInputProps, View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import type { SupportRequest } from '@/shared/types';
import { SheetTextInput } from '@/shared/ui/SheetTextInput';
import { Text } from '@/shared/ui/Text';

type Props = TextInputProps & {
  control: Control<SupportRequest>;
  name: 'subject' | 'body';
  /** Shown under the input while it is empty. */
  requiredText: string;
  customHeight?: number;
};

export function SupportField({ control, name, requiredText, style, ...input }: Props) {
  const styles = useStyles();
  const {
    field: { ref, value, onChange, onBlur },
    fieldState: { error },
  } = useController({ control, name, rules: { required: requiredText } });
  return (
    <View style={style}>
      <SheetTextInput
        {...input}
        aria-label={input.placeholder}
        onBlur={onBlur}
        onChangeText={onChange}
        ref={ref}
        style={styles.input}
        value={value}
      />
      <Text aria-live="polite" fontSize={14} style={styles.error}>
        {error?.message}
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  input: { flexShrink: 1 },
  // Its place is kept: a button that moves as an input is left misses the press that left it.
  error: { color: colors.orange, height: 24, lineHeight: 20 },
}));
