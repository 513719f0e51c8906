import { openPage } from '@/shared/navigation/openPage';

import { useWorkouts } from '../day/useWorkouts';
import type { WorkoutItem } from '../types';

/** Opens an item of the shown day on its own screen. */
export function useItemOpener() {
  const { handleOpenItem } = useWorkouts();
  return (item: WorkoutItem, sectionIndex: number, itemIndex: number) => {
    if (!handleOpenItem(item, sectionIndex, itemIndex)) return;
    openPage('WorkoutEntry');
  };
}
