import { createAction } from '@reduxjs/toolkit';

/** Opens or closes the sheet of the body map. */
export const setIsBodyMapBottomSheetOpen = createAction<boolean>('SET_IS_BODY_MAP_MODAL_OPEN');
/** Whether the body map's tutorial is due. */
export const setFirstTime = createAction<boolean>('SET_FIRST_TIME');
