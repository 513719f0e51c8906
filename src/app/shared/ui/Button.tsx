import { ActivityIndicator, Image, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { type Theme, themed, useTheme } from '@/shared/theme/Theme';

import { GlyphIcon, type GlyphName } from './GlyphIcon';
import { Pressable } from './Pressable';
import { Text } from './Text';

type Props = {
  label: string;
  /** Before the label. */
  glyph?: GlyphName;
  /** A picture before the label, in its own colours. */
  logo?: ImageSourcePropType;
  onPress?: () => void;
  /** A spinner in place of the label; presses do nothing. */
  isLoading?: boolean;
  isDisabled?: boolean;
  /** For a button that can be on or off. */
  isOn?: boolean;
  /** Green confirms and leads on, red deletes. */
  look?: 'primary' | 'plain' | 'danger' | 'outlined' | 'dark';
  style?: StyleProp<ViewStyle>;
};

export function Button({
  label,
  glyph,
  logo,
  onPress,
  isLoading = false,
  isDisabled = false,
  isOn,
  look = 'primary',
  style,
}: Props) {
  const styles = useStyles();
  const colours = looks(useTheme())[look];
  return (
    <Pressable
      aria-label={label}
      aria-pressed={isOn}
      isBusy={isLoading}
      isDisabled={isDisabled}
      onPress={onPress}
      style={[styles.button, { backgroundColor: colours.fill, borderColor: colours.edge ?? colours.fill }, style]}
    >
      {isLoading ? (
        <ActivityIndicator color={colours.text} />
      ) : (
        <>
          {glyph ? <GlyphIcon color={colours.text} name={glyph} size={16} /> : null}
          {logo ? <Image source={logo} style={styles.logo} /> : null}
          <Text color={colours.text} fontWeight="700" numberOfLines={1}>
            {label}
          </Text>
        </>
      )}
    </Pressable>
  );
}

type Colours = { fill: string; text: string; edge?: string };

const looks = ({ colors }: Theme): Record<NonNullable<Props['look']>, Colours> => ({
  primary: { fill: colors.green, text: 'white' },
  plain: { fill: 'transparent', text: colors.text },
  danger: { fill: colors.red, text: 'white' },
  outlined: { fill: colors.card, text: colors.text, edge: colors.border },
  dark: { fill: '#333333', text: 'white' },
});

const useStyles = themed(() => ({
  button: {
    alignItems: 'center',
    borderRadius: radius.control,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 8,
    height: 48,
    justifyContent: 'center',
    paddingHorizontal: 16,
    width: '100%',
  },
  logo: { height: 20, width: 20 },
}));
