import { formatDay } from '@/shared/time/dates';

import type { DayButtonProps } from './DayButton.types';

/** Of the button on a phone, whose text is not read. A browser's input says its day by itself. */
export const dayLabel = ({ label, day }: Pick<DayButtonProps, 'label' | 'day'>) =>
  day ? `${label}: ${formatDay(day, 'MMMM D, YYYY')}` : label;
