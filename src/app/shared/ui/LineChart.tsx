import { useState } from 'react';
import { View } from 'react-native';
import Svg, { Circle, Line, Path, Text as SvgText } from 'react-native-svg';

import { themed } from '@/shared/theme/Theme';

import { fontFace } from './fonts';
import { ticksUpTo } from './ticksUpTo';

type Props = {
  /** From left to right, evenly spaced. */
  values: readonly number[];
  /** The top of the scale, which begins at 0. */
  highest: number;
  colour: string;
  /** What it shows, for screen readers. */
  label: string;
  height: number;
  /** What the scale counts, written beside it. */
  axis?: string;
};

const TOP = 20;
const FOOT = 12;
const SIDE = 12;
/** Room for the numbers of the scale. */
const SCALE = 40;
const AXIS = 16;
const MARK = 3;

/** Values in their order, on a scale from 0. */
export function LineChart({ values, highest, colour, label, height, axis }: Props) {
  const styles = useStyles();
  const [width, setWidth] = useState(0);
  // A scale without a height has its line at the bottom.
  const top = highest > 0 ? highest : 1;
  const y = (value: number) => height - FOOT - (value / top) * (height - TOP - FOOT);
  const scale = axis ? SCALE + AXIS : SCALE;
  const left = scale + SIDE;
  const step = values.length > 1 ? (width - left - SIDE) / (values.length - 1) : 0;
  const x = (index: number) => (values.length > 1 ? left + index * step : (left + width - SIDE) / 2);
  const points = values.map((value, index) => `${x(index).toFixed(1)},${y(value).toFixed(1)}`);
  // All marks in one path: hundreds of elements would take twice as long.
  const marks = points.map(
    (point) => `M${point}m-${MARK},0a${MARK},${MARK} 0 1,0 ${2 * MARK},0a${MARK},${MARK} 0 1,0 -${2 * MARK},0`,
  );
  return (
    <View
      accessible
      aria-label={`${label}: ${values.length > 12 ? `${values.length} values, the last one ${values.at(-1)}` : values.join(', ')}`}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      role="img"
      style={{ height }}
    >
      {width && values.length ? (
        <Svg height={height} width={width}>
          {ticksUpTo(top).map((tick) => (
            <Line key={tick} stroke={styles.grid.color} x1={scale} x2={width - 4} y1={y(tick)} y2={y(tick)} />
          ))}
          {ticksUpTo(top).map((tick) => (
            <SvgText
              fill={styles.scale.color}
              fontFamily={fontFace('600').fontFamily}
              fontSize={13}
              key={tick}
              textAnchor="end"
              x={scale - 8}
              y={y(tick) + 4}
            >
              {tick}
            </SvgText>
          ))}
          {axis ? (
            <SvgText
              fill={styles.scale.color}
              fontFamily={fontFace('600').fontFamily}
              fontSize={12}
              textAnchor="middle"
              transform={`translate(18 ${height / 2}) rotate(-90)`}
            >
              {axis}
            </SvgText>
          ) : null}
          {points.length > 1 ? <Path d={`M${points.join('L')}`} fill="none" stroke={colour} strokeWidth={2} /> : null}
          {values.length > 60 ? null : (
            <Path d={marks.join('')} fill={styles.mark.color} stroke={colour} strokeWidth={1.75} />
          )}
          {points.length === 1 ? <Circle cx={x(0)} cy={y(values[0] ?? 0)} fill={colour} r={MARK} /> : null}
        </Svg>
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  grid: { color: colors.border },
  scale: { color: colors.text },
  mark: { color: colors.card },
}));
