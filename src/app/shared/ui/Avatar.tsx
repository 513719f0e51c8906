import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { radius } from '@/shared/theme/scale';

import { initial } from './lists/choices';
import { Picture } from './Picture';
import { Text } from './Text';

type Props = {
  source: { uri?: string };
  data: { first?: string | null; last?: string | null; gradientColors?: readonly string[] };
  size?: number;
  border?: boolean;
  borderSize?: number;
  /** The page can be shared as a picture. */
  isCaptured?: boolean;
};

const defaultPicture = '/pic/default.png';

/** A person's round picture, or their initials. Silent for screen readers, as the name stands beside it. */
export function Avatar({ source, data, size = 50, border = false, borderSize = 5, isCaptured = false }: Props) {
  const [first = '#08b7fb', second = '#d65cd1', ...others] = Array.isArray(data.gradientColors)
    ? data.gradientColors
    : [];
  const ring = border ? borderSize : 0;
  const url = source.uri?.includes(defaultPicture) ? undefined : source.uri || undefined;
  const box = { borderRadius: size / 2, height: size, width: size };
  return (
    <LinearGradient
      // On iOS the gradient is no view of React Native's, and takes only the second of these.
      aria-hidden
      accessibilityElementsHidden
      colors={[first, second, ...others]}
      end={{ x: 1, y: 1 }}
      start={{ x: 0, y: 0 }}
      style={[styles.gradient, { height: size + 2 * ring, padding: ring, width: size + 2 * ring }]}
    >
      <Picture
        fallback={
          <View style={[styles.initials, box]}>
            <Text color="white" fontSize={size / 2 + (border ? 0.5 : 0)}>
              {(initial(data.first) + initial(data.last)).toUpperCase()}
            </Text>
          </View>
        }
        isCaptured={isCaptured}
        recyclingKey={url}
        source={url}
        style={box}
      />
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  gradient: { borderRadius: radius.round },
  initials: { alignItems: 'center', justifyContent: 'center' },
});
