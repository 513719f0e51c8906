import { useEffect, useRef } from 'react';
import { TextInput } from 'react-native';

import { setDataEntryInputRefsCurrentIndex, type WorkoutSetValue } from '@/modules/workouts';
import { phone } from '@/platform/phone';
import { selectsOnFocus } from '@/shared/selectsOnFocus';
import { radius, textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { isNumeric } from '@/shared/typedNumber';
import { growsWithText } from '@/shared/ui/fields/growsWithText';
import { nameAfterText } from '@/shared/ui/reader/nameAfterText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { useOpenItem } from '../useOpenItem';
import { enterText, shownText } from './enter';
import { cellsOf } from './focusedCell';

type Props = {
  setId: number;
  value: WorkoutSetValue;
  index: number;
  label: string;
  width: number;
  /** Marks its suggestion as the next thing to do. */
  isHighlighted: boolean;
};

const keyboards = { FLOAT: 'decimal-pad', INTEGER: 'number-pad' } as const;

const suggestion = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/** One value of a set. It takes the focus when the store's index reaches its own. */
export function Cell({ setId, value, index, label, width, isHighlighted }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { openItem, item } = useOpenItem();
  const { valueType, placeholder } = value;
  const text = useAppSelector(shownText(openItem, setId, value));
  const isNext = useAppSelector(({ workouts }) => workouts.ui.dataEntryInputRefsCurrentIndex === index);
  const input = useRef<TextInput>(null);

  useEffect(() => {
    if (isNext && !input.current?.isFocused()) input.current?.focus();
  }, [isNext]);

  const isLast = index === cellsOf(item).length - 1;
  const isText = !isNumeric(value);
  return (
    <TextInput
      {...(isText && growsWithText.props)}
      {...nameAfterText({ 'aria-label': label })}
      allowFontScaling={false}
      aria-label={label}
      autoCapitalize={phone === 'android' && valueType === 'FLOAT' ? 'words' : 'none'}
      keyboardType={keyboards[valueType as keyof typeof keyboards] ?? 'default'}
      multiline={isText}
      onChangeText={(typed) => dispatch(enterText(openItem, setId, value, typed))}
      onFocus={() => dispatch(setDataEntryInputRefsCurrentIndex(index))}
      onSubmitEditing={() => !isLast && dispatch(setDataEntryInputRefsCurrentIndex(index + 1))}
      placeholder={placeholder ? suggestion(String(placeholder)) : undefined}
      placeholderTextColor={isHighlighted ? colors.quiet : colors.hint}
      ref={input}
      // With a return key, iPhones show a bar of their own above the number pad, where the app has one.
      returnKeyType={phone === 'ios' && !isText ? undefined : isLast ? 'done' : 'next'}
      selectTextOnFocus={selectsOnFocus}
      style={[styles.cell, isText && [styles.text, growsWithText.style], { width }, text ? styles.filled : null]}
      submitBehavior={isLast ? 'blurAndSubmit' : 'submit'}
      value={text}
    />
  );
}

const useStyles = themed(({ colors }) => ({
  cell: {
    backgroundColor: colors.card,
    borderColor: colors.control,
    borderRadius: radius.field,
    borderWidth: 1,
    color: colors.text,
    fontFamily: 'Nunito Sans',
    fontSize: textSize.title,
    height: 52,
    outlineColor: colors.chosen,
    padding: 0,
    textAlign: 'center',
  },
  // One line is as high as other cells. More lines are higher.
  text: {
    fontSize: textSize.large,
    height: 'auto',
    lineHeight: 24,
    minHeight: 52,
    paddingHorizontal: 6,
    paddingVertical: 13,
  },
  filled: { fontFamily: 'Nunito Sans Bold' },
}));
