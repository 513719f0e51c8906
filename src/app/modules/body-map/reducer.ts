import { combineReducers, createReducer, isAnyOf } from '@reduxjs/toolkit';

import { clearSharedAthlete, setSharedAthlete } from '@/shared/state/actions';
import type { Day } from '@/shared/types';
import { type Loaded, loadedFields } from '@/store/loaded';
import { putLatest } from '@/store/putLatest';
import { set } from '@/store/set';

import {
  BODY_PART_SELECT,
  type BodyPartHighlight,
  bodyMapActions,
  bodyMapLeft,
  dayRead,
  type HeldDay,
  inputBodyPartData,
  MAIN,
  removeInputBodyPartData,
  type SheetMode,
  setActiveBodyMapBottomSheet,
  setActiveDate,
  setConfirmClearSuggestions,
  setEnteredOn,
  setFirstTime,
  setSelectedBodyPart,
} from './actions';
import { withIssue } from './issues';
import type { Entered } from './types';

type BodyMapData = {
  activeDate: Day | null;
  userInputs: Record<string, Entered>;
  /** The day that the form's content belongs to. */
  enteredOn: Day | null;
  /** The day asked for last. */
  day: Loaded<HeldDay>;
  /** The last answers, by the path of their day, without what still waits to be sent: see `shownIssues`. */
  days: Record<string, HeldDay>;
  activeBodyMapModal: SheetMode;
  selectedBodyPart: BodyPartHighlight | '';
  clearedSuggestions: (number | undefined)[];
};

const initialData: BodyMapData = {
  activeDate: null,
  userInputs: {},
  enteredOn: null,
  day: {},
  days: {},
  activeBodyMapModal: MAIN,
  selectedBodyPart: '',
  clearedSuggestions: [],
};

const { fetchDay, submit, remove } = bodyMapActions;

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setActiveDate, (state, { payload }) => {
      Object.assign(state, { activeDate: payload, enteredOn: null, activeBodyMapModal: MAIN, selectedBodyPart: '' });
    })
    .addCase(inputBodyPartData, (state, { payload: { key, values } }) => {
      state.userInputs[key] = { ...state.userInputs[key], ...values };
    })
    .addCase(removeInputBodyPartData, (state, { payload }) => {
      delete state.userInputs[payload];
    })
    .addCase(setEnteredOn, set('enteredOn'))
    .addCase(setActiveBodyMapBottomSheet, (state, { payload }) => {
      state.activeBodyMapModal = payload;
      if (payload !== BODY_PART_SELECT) state.enteredOn = null;
    })
    .addCase(setSelectedBodyPart, (state, { payload }) => {
      if (!payload || !state.selectedBodyPart || payload.slug !== state.selectedBodyPart.slug) state.enteredOn = null;
      state.selectedBodyPart = payload;
    })
    .addCase(setConfirmClearSuggestions, (state, { payload }) => {
      state.clearedSuggestions = [...new Set([...state.clearedSuggestions, ...payload])];
    })
    .addCase(bodyMapLeft, (state) => {
      // It loads again when it opens, and opens on today. The form keeps its content.
      state.day = {};
      if (state.activeBodyMapModal !== BODY_PART_SELECT) state.activeDate = null;
    })
    .addCase(submit.fulfilled, (state, { payload: { path, issue } }) => {
      const day = state.days[path];
      if (day) day.currentIssues = withIssue(day.currentIssues, issue);
    })
    .addCase(remove.fulfilled, (state, { payload: { path, bodyParts } }) => {
      const day = state.days[path];
      if (day) day.currentIssues = day.currentIssues.filter(({ bodyPart }) => !bodyParts.includes(bodyPart));
    })
    .addMatcher(isAnyOf(fetchDay.fulfilled, dayRead), (state, { payload }) => {
      putLatest(state.days, payload.path, payload);
    })
    // The entries belong to the athlete before.
    .addMatcher(isAnyOf(setSharedAthlete, clearSharedAthlete), (state) => {
      state.selectedBodyPart = '';
      state.enteredOn = null;
      if (state.activeBodyMapModal === BODY_PART_SELECT) state.activeBodyMapModal = MAIN;
    });
  loadedFields(builder, { day: fetchDay });
});

const ui = createReducer({ firstTime: false }, (builder) => {
  builder.addCase(setFirstTime, set('firstTime'));
});

export const bodyMapReducer = combineReducers({ data, ui });
