import { ActivityIndicator, Image } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';

import { Pressable } from './Pressable';
import { Text } from './Text';

type Props = { label: string; onPress: () => void; isLoading?: boolean };

/** As Google wants its button: its logo in its own colours, on a plain ground. */
export function GoogleButton({ label, onPress, isLoading = false }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <Pressable aria-label={label} isBusy={isLoading} onPress={onPress} style={styles.button}>
      {isLoading ? (
        <ActivityIndicator color={colors.text} />
      ) : (
        <>
          <Image source={require('../../../../assets/googleLogo.png')} style={styles.logo} />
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
    borderColor: colors.border,
    borderRadius: radius.control,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 8,
    height: 48,
    justifyContent: 'center',
    width: '100%',
  },
  logo: { height: 20, width: 20 },
}));
