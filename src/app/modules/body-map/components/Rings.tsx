import { StyleSheet, View } from 'react-native';

import { themed } from '@/shared/theme/Theme';

const sizes = [240, 420, 600, 780, 960];

/** The target behind the tutorial, as on the feature's icon. */
export function Rings() {
  const styles = useStyles();
  return (
    <View aria-hidden style={styles.ground}>
      {sizes.map((size) => (
        <View key={size} style={[styles.ring, { borderRadius: size / 2, height: size, width: size }]} />
      ))}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  ring: {
    borderColor: colors.border,
    borderWidth: 1,
    left: '50%',
    opacity: 0.6,
    position: 'absolute',
    top: '35%',
    transform: [{ translateX: '-50%' }, { translateY: '-50%' }],
  },
}));
