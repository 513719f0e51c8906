import type { NewEntrySubject } from '@/modules/journal';
import type { RootState } from '@/store/rootReducer';

import type { OpenItem } from './openItem';

/** The journal and the link with which the item's journal entry is opened. */
export const journalSubject =
  ({ item, address }: OpenItem) =>
  ({ auth, shared }: RootState): NewEntrySubject => {
    const { first, last } = shared.data.sharedAthlete ?? {};
    return {
      page: auth.data.currentUser.admin ? { athleteId: address.userId, athleteName: `${first} ${last}` } : 'My Journal',
      title: item.exercise?.name,
      link: address.isViewingProgramLibrary
        ? {
            associatedDayBasedWorkoutId: address.dayBasedProgramId,
            associatedDayBasedDayNum: address.dayNum,
            associatedSaveDataId: address.saveDataId,
          }
        : { associatedWorkoutAssignedId: address.assignedWorkoutId, dateAssigned: address.workoutDate },
    };
  };
