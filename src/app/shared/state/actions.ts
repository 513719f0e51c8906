import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import type { PageName } from '@/shared/navigation/pages';
import { type CurrentUser, UserSummary } from '@/shared/types';
import { loadActions } from '@/store/operationActions';

/** The focused route, as the navigation container reports it. */
export type CurrentNavigation = { name?: PageName; key?: string; params?: object };
export type DisplayedMedia = {
  mediaType?: string;
  url?: string;
  /** Fills the whole screen, and also closes by a swipe or the back button. Otherwise only its cross closes it. */
  isWhole?: boolean;
};
/** The athlete whose data is shown: a coach's choice, or the signed-in athlete. */
export type SharedAthlete = UserSummary | CurrentUser;

export const fetchAthletes = loadActions('FETCH_ATHLETES', list(UserSummary));

export const setSharedAthlete = createAction<SharedAthlete>('SET_SHARED_ATHLETE');
export const clearSharedAthlete = createAction('CLEAR_SHARED_ATHLETE', () => ({ payload: null }));
export const setAthletePickerVisibility = createAction<boolean>('SET_ATHLETE_PICKER_VISIBILITY');
/** Opens an address in the embedded viewer; "" closes it. */
export const setEmbeddedUrl = createAction('SET_EMBEDDED_URL', (url: string | undefined) => ({ payload: url ?? '' }));
/** Shows a photo or video over the app; "" alone closes it. */
export const setDisplayedMedia = createAction(
  'SET_DISPLAYED_MEDIA',
  (mediaType: string, url?: string, isWhole?: boolean) => ({ payload: { mediaType, url, isWhole } }),
);
export const setOfflineMode = createAction<boolean>('SET_OFFLINE_MODE');
export const setCurrentNavigation = createAction<CurrentNavigation>('SET_CURRENT_NAVIGATION');
export const setMaintenanceModeAlertVisibility = createAction<boolean>('SET_MAINTENANCE_MODAL_VISIBLE');

type SupportModal = { isSupportModalOpen: boolean; lockedTitle?: string | null; supportPage?: string | null };
export const setSupportModalOpen = createAction<SupportModal>('SET_SUPPORT_MODAL_OPEN');
/** Opens the sheet for a page of the app, with a fixed subject or one to type. */
export const openSupportModal = (supportPage: string | null = null, lockedTitle: string | null = null) =>
  setSupportModalOpen({ isSupportModalOpen: true, lockedTitle, supportPage });
export const closeSupportModal = () => setSupportModalOpen({ isSupportModalOpen: false });
