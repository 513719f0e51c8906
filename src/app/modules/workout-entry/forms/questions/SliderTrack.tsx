import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';

export type SliderProps = {
  /** Names the slider for screen readers. */
  label: string;
  min: number;
  max: number;
  /** A whole number. */
  value: number;
  /** The user has not chosen yet: `value` is only where the thumb starts. */
  isUnset?: boolean;
  /** Called as the thumb moves, and for a touch that doesn't move it. */
  onChange: (value: number) => void;
  /** Called when the finger lifts. */
  onRelease: () => void;
};

const THUMB = 32;

type Range = Pick<SliderProps, 'min' | 'max'>;

/** The value at a distance from the slider's start. */
export function valueAt(x: number, width: number, { min, max }: Range): number {
  const share = Math.min(1, Math.max(0, (x - THUMB / 2) / (width - THUMB)));
  return min + Math.round(share * (max - min));
}

export const within = (value: number, { min, max }: Range) => Math.min(max, Math.max(min, value));

/** The look of a slider. */
export function SliderTrack({ min, max, value, isUnset }: Range & Pick<SliderProps, 'value' | 'isUnset'>) {
  const styles = useStyles();
  const at = `${max > min ? ((value - min) / (max - min)) * 100 : 0}%` as const;
  return (
    <View style={styles.track}>
      {isUnset ? null : <View style={[styles.passed, { width: at }]} />}
      <View style={[styles.thumb, { left: at }, isUnset && styles.unset]} />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  track: {
    backgroundColor: colors.control,
    borderRadius: radius.badge,
    height: 8,
    marginHorizontal: THUMB / 2,
    pointerEvents: 'none',
  },
  passed: { backgroundColor: colors.green, borderRadius: radius.badge, height: 8 },
  thumb: {
    backgroundColor: colors.green,
    borderColor: 'white',
    borderRadius: THUMB / 2,
    borderWidth: 3,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)',
    height: THUMB,
    marginLeft: -THUMB / 2,
    position: 'absolute',
    top: 4 - THUMB / 2,
    width: THUMB,
  },
  unset: { backgroundColor: colors.disabled },
}));
