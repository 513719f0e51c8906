import { createAction } from '@reduxjs/toolkit';

export const setIsReanimatedBottomSheetOpen = createAction<boolean>('IS_LEADERBOARD_REANIMATED_BOTTOM_SHEET_OPEN');
/** The results are shared as a picture; false once that has ended. */
export const setIsShareButtonClicked = createAction<boolean>('SET_SHARE_BUTTON_CLICKED');
