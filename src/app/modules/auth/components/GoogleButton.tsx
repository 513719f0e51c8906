import { ActivityIndicator, Image, Pressable } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { Text } from '@/shared/ui/Text';

type Props = { label: string; onPress: () => void; isLoading?: boolean };

/** As Google wants its button: its logo in its own colours, on a plain ground. */
export function GoogleButton({ label, onPress, isLoading = false }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <Pressable
      aria-busy={isLoading}
      aria-disabled={isLoading}
      aria-label={label}
      disabled={isLoading}
      onPress={onPress}
      role="button"
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      {isLoading ? (
        <ActivityIndicator color={colors.text} />
      ) : (
        <>
          <Image source={require('../../../../../assets/googleLogo.png')} style={styles.logo} />
          <Text fontWeight="700" numberOfLines={1}>
            {label}
          </Text>
        </>
      )}
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  button: {
    alignItems: 'center',
    borderColor: colors.noBorderForm,
    borderRadius: 12,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 10,
    height: 48,
    justifyContent: 'center',
    width: '100%',
  },
  pressed: { opacity: 0.6 },
  logo: { height: 20, width: 20 },
}));
