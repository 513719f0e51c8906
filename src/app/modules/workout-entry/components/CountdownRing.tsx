import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { useTheme } from '@/shared/theme/Theme';
import { Text } from '@/shared/ui/Text';

import { type CountdownColours, colourAt } from '../countdown';

type Props = { secondsLeft: number; shareLeft: number };

/** The remaining time, readable from across the room. */
export function CountdownRing({ secondsLeft, shareLeft }: Props) {
  const { colors, isDarkMode } = useTheme();
  const colours = isDarkMode ? onDark : onLight;
  return (
    <View aria-label={`${secondsLeft} seconds left`} accessible role="timer" style={styles.place}>
      <Svg height={SIZE} style={styles.ring} width={SIZE}>
        <Circle {...circle} stroke={colors.control} />
        <Circle
          {...circle}
          stroke={colourAt(shareLeft, colours.ring)}
          strokeDasharray={LENGTH}
          strokeDashoffset={LENGTH * (1 - shareLeft)}
          strokeLinecap="round"
        />
      </Svg>
      <Text color={colourAt(shareLeft, colours.text)} fontSize={secondsLeft > 999 ? 72 : 104} fontWeight="800">
        {secondsLeft}
      </Text>
    </View>
  );
}

const SIZE = 260;
const STROKE = 18;
const RADIUS = (SIZE - STROKE) / 2;
const LENGTH = 2 * Math.PI * RADIUS;
const circle = { cx: SIZE / 2, cy: SIZE / 2, fill: 'none', r: RADIUS, strokeWidth: STROKE };

const blue = [0, 71, 119] as const;
const yellow = [247, 184, 1] as const;
const red = [163, 0, 0] as const;
const inDark: CountdownColours = [[91, 176, 230], yellow, [255, 107, 107]];

const onDark = { ring: inDark, text: inDark };
// On white, numbers in the ring's yellow could not be read.
const onLight: Record<'ring' | 'text', CountdownColours> = {
  ring: [blue, yellow, red],
  text: [blue, [146, 100, 0], red],
};

const styles = StyleSheet.create({
  place: { alignItems: 'center', alignSelf: 'center', height: SIZE, justifyContent: 'center', width: SIZE },
  ring: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
});
