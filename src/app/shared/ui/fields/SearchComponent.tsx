import { use, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';

import { radius, textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { useOnChange } from '@/shared/useOnChange';

import { fontFace } from '../fonts';
import { GlyphIcon } from '../GlyphIcon';
import { IconButton } from '../IconButton';
import { SheetInput } from '../sheets/SheetInput';

type Props = {
  /** Called at every change of the text. */
  handleSearch?: (text: string) => void;
  /** Called with the text at the return key, and with "" when the cross has cleared it. */
  onSubmit?: (text: string) => void;
  placeholder?: string;
  /** If the search can be closed: the cross does that. */
  onClose?: () => void;
  autoFocus?: boolean;
  /** Fills the field. A new value replaces what was typed. */
  text?: string;
};

/** A search field. It holds its own text. */
export function SearchComponent({ handleSearch, onSubmit, onClose, autoFocus, placeholder = '', text = '' }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const [typed, setTyped] = useState(text);
  useOnChange(text, () => setTyped(text));
  const input = useRef<TextInput>(null);
  const Input = use(SheetInput);

  const change = (changed: string) => {
    setTyped(changed);
    handleSearch?.(changed);
  };
  const clear = () => {
    change('');
    onSubmit?.('');
    input.current?.focus();
  };

  return (
    <View style={styles.container}>
      <Input
        accessibilityLabel={placeholder || 'Search'}
        allowFontScaling={false}
        autoCorrect={false}
        autoFocus={autoFocus}
        enterKeyHint="search"
        inputMode="search"
        onChangeText={change}
        onSubmitEditing={() => onSubmit?.(typed)}
        placeholder={placeholder}
        placeholderTextColor={colors.quiet}
        ref={input}
        style={StyleSheet.flatten(styles.field)}
        submitBehavior={onSubmit && 'submit'}
        value={typed}
      />
      <View style={styles.glyph}>
        <GlyphIcon color={colors.quiet} name="magnifying-glass" size={18} />
      </View>
      {typed || onClose ? (
        <IconButton
          color={colors.quiet}
          glyph="remove"
          label={onClose ? 'Close search' : 'Clear search'}
          onPress={onClose ?? clear}
          size={12}
          style={styles.clear}
        />
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  container: { justifyContent: 'center', paddingVertical: 8 },
  field: {
    ...fontFace(),
    backgroundColor: colors.field,
    borderRadius: radius.field,
    color: colors.text,
    fontSize: textSize.body,
    height: 44,
    outlineColor: colors.chosen,
    paddingHorizontal: 40,
    // Android's own padding differs above and below.
    paddingVertical: 0,
  },
  glyph: { left: 12, pointerEvents: 'none', position: 'absolute' },
  clear: { position: 'absolute', right: 0 },
}));
