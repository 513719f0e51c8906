import { combineReducers, createReducer } from '@reduxjs/toolkit';

import type { UserSummary } from '@/shared/types';
import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';
import { changeAccountCode, loadedDropped } from '@/store/sharedActions';

import {
  type CurrentNavigation,
  clearSharedAthlete,
  type DisplayedMedia,
  fetchAthletes,
  type SharedAthlete,
  setAthletePickerVisibility,
  setCurrentNavigation,
  setDisplayedMedia,
  setEmbeddedUrl,
  setMaintenanceModeAlertVisibility,
  setOfflineMode,
  setSharedAthlete,
} from './actions';

type SharedData = {
  athletes: Loaded<UserSummary[]>;
  currentNavigation: CurrentNavigation;
  isAthletePickerVisible: boolean;
  sharedAthlete: SharedAthlete | null;
  /** "" while the viewer is closed. */
  embeddedUrl: string;
  displayedMedia: DisplayedMedia | null;
  /** True from a change of organisation until the root has dealt with it. */
  accountChanged: boolean | null;
  updatedOrganizationName: string | null;
};

const initialData: SharedData = {
  athletes: {},
  currentNavigation: {},
  isAthletePickerVisible: false,
  sharedAthlete: null,
  embeddedUrl: '',
  displayedMedia: null,
  accountChanged: null,
  updatedOrganizationName: null,
};

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setSharedAthlete, set('sharedAthlete'))
    .addCase(clearSharedAthlete, (state) => {
      state.sharedAthlete = null;
    })
    .addCase(setAthletePickerVisibility, set('isAthletePickerVisible'))
    .addCase(setEmbeddedUrl, set('embeddedUrl'))
    .addCase(setDisplayedMedia, (state, { payload }) => {
      state.displayedMedia = payload.url ? payload : {};
    })
    .addCase(setCurrentNavigation, set('currentNavigation'))
    .addCase(changeAccountCode, (state, { payload }) => {
      state.accountChanged = payload.isChanged;
      state.updatedOrganizationName = payload.organizationName || state.updatedOrganizationName;
    });
  loadedFields(builder, { athletes: fetchAthletes });
});

const initialUi = {
  isOfflineModeActive: false,
  isMaintenanceModalVisible: false,
  /** How often the loaded data have been dropped. */
  drops: 0,
};

const ui = createReducer(initialUi, (builder) => {
  builder
    .addCase(setOfflineMode, set('isOfflineModeActive'))
    .addCase(setMaintenanceModeAlertVisibility, set('isMaintenanceModalVisible'))
    .addCase(loadedDropped, (state) => {
      state.drops += 1;
    });
});

export const sharedReducer = combineReducers({ data, ui });
