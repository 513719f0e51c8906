import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { Day } from '@/shared/types';

export type DayButtonProps = {
  /** What the day is, for screen readers and above the calendar. */
  label: string;
  day: Day | undefined;
  onChoose: (day: Day) => void;
  /** The only days to choose from. */
  first?: Day;
  last?: Day;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
};
