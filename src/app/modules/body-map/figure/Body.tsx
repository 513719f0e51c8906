import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { useTheme } from '@/shared/theme/Theme';

import type { BodyPartHighlight } from '../actions';
import figure from './figure.generated.json';
import type { Side } from './regionAt';

/** Size of the drawing, in which both views stand side by side. */
const [WIDTH, HEIGHT] = [724, 1448];

export const sizeOfBody = (scale: number) => ({ height: 400 * scale, width: 200 * scale });
/** Units of the drawing per point of the screen. */
export const unitsPerPoint = (scale: number) => WIDTH / sizeOfBody(scale).width;
/** Where the drawing of a view begins. */
export const startOf = (side: Side) => (side === 'front' ? 0 : WIDTH);

type Props = {
  side?: Side;
  scale: number;
  /** Parts of the other side and unknown ones are ignored. */
  data?: readonly BodyPartHighlight[];
  /** The first colour is for a part without an intensity. */
  colours?: readonly string[];
};

const styles = StyleSheet.create({ whole: { flexShrink: 0 } });

/** The figure that shows pain and soreness. */
export function Body({ side = 'front', scale, data = [], colours = [] }: Props) {
  const { colors } = useTheme();
  const { outline, regions } = figure[side];
  return (
    <Svg {...sizeOfBody(scale)} aria-hidden style={styles.whole} viewBox={`${startOf(side)} 0 ${WIDTH} ${HEIGHT}`}>
      <Path d={outline} fill="none" stroke={colors.figureEdge} strokeWidth={2} vectorEffect="non-scaling-stroke" />
      <Path d={regions.map(({ d }) => d).join('')} fill={colors.figure} />
      {data.map(({ slug, intensity }) => {
        const region = regions.find((one) => one.slug === slug);
        return region ? <Path d={region.d} fill={colours[(intensity || 1) - 1]} key={slug} /> : null;
      })}
    </Svg>
  );
}
