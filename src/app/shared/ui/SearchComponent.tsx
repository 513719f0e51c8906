/*
 * Keeps the text of a search field in its own state and passes each change on to the caller as
 * typed, without delay or trimming. The input comes from the `SheetInput` context, so the same
 * field works in a sheet and on a page.
 */
import { use, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';

import { fontFace } from './fonts';
import { GlyphIcon } from './GlyphIcon';
import { SheetInput } from './SheetInput';

/**
 * `initialText` is read on the first render; a later change of it doesn't reach the field.
 * `handleSearch` isn't called for it, so the caller has to apply it to the first results.
 */
type Props = { handleSearch: (text: string) => void; placeholder?: string; initialText?: string };

/** A search field that reports each change of its text. */
export function SearchComponent({ handleSearch, placeholder = '', initialText = '' }: Props) {
  const styles = useStyles();
  const { colors, isDarkMode } = useTheme();
  const [text, setText] = useState(initialText);
  const Input = use(SheetInput);
  // Shared by the text, the placeholder and the glyph.
  const color = isDarkMode ? colors.text : colors.lightText[2];

  const handleChange = (changed: string) => {
    setText(changed);
    handleSearch(changed);
  };

  return (
    <View style={styles.container}>
      <Input
        accessibilityLabel={placeholder || 'Search'}
        allowFontScaling={false}
        autoCorrect={false}
        enterKeyHint="search"
        inputMode="search"
        onChangeText={handleChange}
        placeholder={placeholder}
        placeholderTextColor={color}
        style={StyleSheet.flatten([styles.field, { color }])}
        value={text}
      />
      <View style={styles.glyph}>
        <GlyphIcon color={color} name="magnifying-glass" size={18} />
      </View>
    </View>
  );
}

/**
 * The glyph ends at 12 + 18 = 30, so a left padding of 40 keeps the text 10 clear of it. It takes
 * no pointer events, so a touch on it reaches the input below.
 */
const useStyles = themed(({ colors, isDarkMode }) => ({
  container: { justifyContent: 'center', paddingVertical: 8 },
  field: {
    ...fontFace(),
    backgroundColor: isDarkMode ? colors.background[2] : '#E8E8E8',
    borderRadius: 10,
    fontSize: 16,
    height: 44,
    outlineColor: colors.focus[0],
    paddingLeft: 40,
    paddingRight: 12,
  },
  glyph: { left: 12, pointerEvents: 'none', position: 'absolute' },
}));
