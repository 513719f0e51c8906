import { formatDay } from '@/shared/time/dates';

import type { DayButtonProps } from './DayButton.types';

/** Names the button on phones, whose text is not read. Browsers read the day of their date input. */
export const dayLabel = ({ label, day }: Pick<DayButtonProps, 'label' | 'day'>) =>
  day ? `${label}: ${formatDay(day, 'MMMM D, YYYY')}` : label;
