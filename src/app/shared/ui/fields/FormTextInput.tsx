import { type Control, type FieldPath, type FieldValues, type RegisterOptions, useController } from 'react-hook-form';
import { type StyleProp, type TextInputProps, type TextStyle, View, type ViewStyle } from 'react-native';

import { themed } from '@/shared/theme/Theme';

import { LiveText } from '../reader/LiveText';
import { SheetTextInput } from './SheetTextInput';

type Props<Values extends FieldValues> = Omit<TextInputProps, 'value' | 'onBlur' | 'onSubmitEditing' | 'style'> & {
  control: Control<Values>;
  name: FieldPath<Values>;
  /** An error shows below the input, once that was left or the form submitted. */
  rules?: RegisterOptions<Values, FieldPath<Values>>;
  /** The return key moves on to another field, and the keyboard stays. */
  onNext?: () => void;
  /** The return key sends the form. */
  onDone?: () => void;
  customHeight?: number;
  /** Places the field; `inputStyle` is for the input itself. */
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
};

/** A text field of a form whose mode is "onTouched" or "all". Its placeholder is its name, unless it has a label. */
export function FormTextInput<Values extends FieldValues>({
  control,
  name,
  rules,
  onNext,
  onDone,
  onChangeText,
  style,
  inputStyle,
  ...input
}: Props<Values>) {
  const styles = useStyles();
  const {
    field: { ref, value, onChange, onBlur },
    fieldState: { error, isTouched },
    formState: { isSubmitted },
  } = useController({ control, name, rules });
  return (
    <View style={style}>
      <SheetTextInput
        aria-label={input.placeholder}
        // Names and addresses should not be corrected.
        autoCorrect={input.autoComplete ? false : undefined}
        returnKeyType={onNext ? 'next' : onDone ? 'done' : undefined}
        submitBehavior={onNext ? 'submit' : undefined}
        {...input}
        onBlur={onBlur}
        onChangeText={(text) => {
          onChange(text);
          onChangeText?.(text);
        }}
        onSubmitEditing={onNext ?? onDone}
        ref={ref}
        style={[styles.input, inputStyle]}
        value={value ?? ''}
      />
      {rules ? (
        <LiveText size="small" style={styles.error}>
          {isTouched || isSubmitted ? error?.message : null}
        </LiveText>
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  input: { flexShrink: 1 },
  // It always has its room: otherwise a button would move as an input is left, and miss the press.
  error: { color: colors.failure, height: 24, lineHeight: 20 },
}));
