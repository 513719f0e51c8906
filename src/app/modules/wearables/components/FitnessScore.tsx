import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { useTheme } from '@/shared/theme/Theme';
import { moving } from '@/shared/ui/motion';
import { Spinner } from '@/shared/ui/Spinner';
import { Text } from '@/shared/ui/Text';

type Props = {
  /** From 0 to 10. None if there is no score. */
  exertionProgress: number | null | undefined;
  /** The score is still loading. */
  isLoading?: boolean;
  small?: boolean;
  /** For a dark or coloured background. */
  light?: boolean;
};

const sizes = {
  small: { ring: 70, fill: 8, track: 10, text: 20 },
  normal: { ring: 120, fill: 13, track: 18, text: 32 },
};

/** The exertion score: a ring that fills, and counts up as it does. */
export function FitnessScore({ exertionProgress, isLoading = false, small, light }: Props) {
  const { colors } = useTheme();
  const size = sizes[small ? 'small' : 'normal'];
  const hasScore = typeof exertionProgress === 'number' && exertionProgress >= 0;
  const shown = useMovingTo(hasScore ? Math.min(exertionProgress, 10) : 0);
  const radius = (size.ring - size.track) / 2;
  const length = 2 * Math.PI * radius;
  const colour = light ? 'white' : colors.text;
  const none = isLoading ? 'The exertion score is loading' : 'No exertion score';
  const circle = { cx: size.ring / 2, cy: size.ring / 2, fill: 'none', r: radius };
  return (
    <View
      accessible
      aria-label={hasScore ? `Exertion score ${oneDecimal(exertionProgress)}` : none}
      role="img"
      style={[styles.place, { height: size.ring, width: size.ring }]}
    >
      <Svg height={size.ring} style={styles.ring} width={size.ring}>
        <Circle {...circle} stroke="#3d5875" strokeWidth={size.track} />
        {shown > 0 ? (
          <Circle
            {...circle}
            stroke={colors.green}
            strokeDasharray={length}
            strokeDashoffset={length * (1 - shown / 10)}
            strokeLinecap="round"
            strokeWidth={size.fill}
          />
        ) : null}
      </Svg>
      {isLoading && !hasScore ? (
        <Spinner color={colour} size="small" />
      ) : (
        <Text color={colour} fontSize={size.text} fontWeight="700">
          {hasScore ? oneDecimal(shown) : '--'}
        </Text>
      )}
    </View>
  );
}

const oneDecimal = (score: number) => (Math.round(score * 10) / 10).toFixed(1);

function useMovingTo(target: number) {
  const [value] = useState(() => new Animated.Value(0));
  const [shown, setShown] = useState(0);
  useEffect(() => {
    const id = value.addListener((now) => setShown(now.value));
    return () => value.removeListener(id);
  }, [value]);
  useEffect(() => {
    const easing = Easing.bezier(0.42, 0, 0.58, 1);
    const config = { toValue: target, duration: moving(500), easing, useNativeDriver: false };
    const animation = Animated.timing(value, config);
    animation.start();
    return () => animation.stop();
  }, [value, target]);
  return shown;
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
});
