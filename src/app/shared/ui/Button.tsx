import { ActivityIndicator, Pressable, type StyleProp, type ViewStyle } from 'react-native';

import { type Theme, themed, useTheme } from '@/shared/theme/Theme';

import { Text } from './Text';

type Props = {
  label: string;
  onPress: () => void;
  /** A spinner in place of the label; presses do nothing. */
  isLoading?: boolean;
  isDisabled?: boolean;
  look?: 'primary' | 'plain' | 'danger';
  style?: StyleProp<ViewStyle>;
};

export function Button({ label, onPress, isLoading = false, isDisabled = false, look = 'primary', style }: Props) {
  const styles = useStyles();
  const colours = looks(useTheme())[look];
  return (
    <Pressable
      aria-busy={isLoading}
      aria-disabled={isDisabled || isLoading}
      aria-label={label}
      disabled={isDisabled || isLoading}
      onPress={onPress}
      role="button"
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: colours.fill },
        pressed && styles.pressed,
        isDisabled && styles.disabled,
        style,
      ]}
    >
      {isLoading ? (
        <ActivityIndicator color={colours.text} />
      ) : (
        <Text color={colours.text} fontWeight="700" numberOfLines={1}>
          {label}
        </Text>
      )}
    </Pressable>
  );
}

const looks = ({ colors, colorAccent, isAccentDarkTheme }: Theme) => ({
  primary: { fill: colorAccent ?? colors.green, text: isAccentDarkTheme ? 'white' : '#444444' },
  plain: { fill: 'transparent', text: colors.text },
  danger: { fill: colors.red, text: 'white' },
});

const useStyles = themed(() => ({
  button: {
    alignItems: 'center',
    borderRadius: 12,
    height: 48,
    justifyContent: 'center',
    paddingHorizontal: 16,
    width: '100%',
  },
  pressed: { opacity: 0.7 },
  disabled: { opacity: 0.4 },
}));
