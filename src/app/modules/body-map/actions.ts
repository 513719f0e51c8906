import { createAction } from '@reduxjs/toolkit';

import type { Day } from '@/shared/types';
import { operationActions } from '@/store/operationActions';

import type { BodyMapDayIssues, BodyPartIssue, Entered } from './types';

/** A day as the service has answered it. */
export type HeldDay = BodyMapDayIssues & { path: string };

export const bodyMapActions = {
  fetchDay: operationActions<HeldDay>('FETCH_BODY_MAP_DATA_BY_DATE'),
  submit: operationActions<{ path: string; issue: BodyPartIssue }, string>('SUBMIT_BODY_MAP_DATA'),
  remove: operationActions<{ path: string; bodyParts: string[] }, string>('REMOVE_BODY_MAP_DATA'),
};

/** The day's reports, which were asked for before a change is sent. */
export const dayRead = createAction<HeldDay>('BODY_MAP_DAY_READ');

/** What the sheet shows: the day's reports, the form of the selected part, or the explanations. */
export const MAIN = 'BodyMapBottomSheet';
export const BODY_PART_SELECT = 'BodyMapSelectBottomSheet';
export const INFO = 'InfoBottomSheet';
export type SheetMode = typeof MAIN | typeof BODY_PART_SELECT | typeof INFO;

/** A region of the figure and its colour: none or 0 for the neutral one, else the severity plus 1. */
export type BodyPartHighlight = { slug: string; intensity?: number };

export const setActiveBodyMapBottomSheet = createAction<SheetMode>('SET_SELECTED_BODY_MAP_MODAL');
export const setSelectedBodyPart = createAction<BodyPartHighlight | ''>('SET_SELECTED_BODY_PART');
/** Null: today. */
export const setActiveDate = createAction<Day | null>('SET_ACTIVE_DATE');
/** What was entered in the form of a part, by its `reportKey`. It goes when the form is left. */
export const inputBodyPartData = createAction<{ key: string; values: Entered }>('USER_BODY_PART_DATA_INPUT');
export const removeInputBodyPartData = createAction<string>('USER_BODY_PART_DATA_INPUT_REMOVE');
/** The day on which something was entered in the form. It counts even if midnight passes before it is saved. */
export const setEnteredOn = createAction<Day>('SET_ENTERED_ON');
/** Removes reports of earlier days from the suggestions. */
export const setConfirmClearSuggestions = createAction<(number | undefined)[]>('CONFIRM_CLEAR_SUGGESTIONS');
/** Whether the body map's tutorial is due. */
export const setFirstTime = createAction<boolean>('SET_FIRST_TIME');
/** The user has left the body map. */
export const bodyMapLeft = createAction('BODY_MAP_LEFT');
