import { createAction } from '@reduxjs/toolkit';

import type { Day } from '@/shared/types';
import { operationActions } from '@/store/operationActions';

import type { BodyMapDayIssues, BodyPartIssue } from './types';

/** A day as the service has answered it. */
export type HeldDay = BodyMapDayIssues & { path: string };

export const bodyMapActions = {
  fetchDay: operationActions<HeldDay>('FETCH_BODY_MAP_DATA_BY_DATE'),
  submit: operationActions<{ path: string; issue: BodyPartIssue }, string>('SUBMIT_BODY_MAP_DATA'),
  remove: operationActions<{ path: string; bodyParts: string[] }, string>('REMOVE_BODY_MAP_DATA'),
};

/** Before a change is sent, the service is asked for the day's reports: this is its answer. */
export const dayRead = createAction<HeldDay>('BODY_MAP_DAY_READ');

/** What the sheet shows: the day's reports, the form of the selected part, or how all of it works. */
export const MAIN = 'BodyMapBottomSheet';
export const BODY_PART_SELECT = 'BodyMapSelectBottomSheet';
export const INFO = 'InfoBottomSheet';
export type SheetMode = typeof MAIN | typeof BODY_PART_SELECT | typeof INFO;

/** A region of the figure and its colour: none or 0 for the neutral one, else the severity plus 1. */
export type BodyPartHighlight = { slug: string; intensity?: number };

export const setActiveBodyMapBottomSheet = createAction<SheetMode>('SET_SELECTED_BODY_MAP_MODAL');
export const setSelectedBodyPart = createAction<BodyPartHighlight | ''>('SET_SELECTED_BODY_PART');
/** Null follows the clock: today. */
export const setActiveDate = createAction<Day | null>('SET_ACTIVE_DATE');
/** Something was entered in the form. It belongs to this day, even if midnight passes before it is saved. */
export const setEnteredOn = createAction<Day>('SET_ENTERED_ON');
/** Takes reports of earlier days out of what is suggested. */
export const setConfirmClearSuggestions = createAction<(number | undefined)[]>('CONFIRM_CLEAR_SUGGESTIONS');
/** Whether the body map's tutorial is due. */
export const setFirstTime = createAction<boolean>('SET_FIRST_TIME');
/** Another page shows. */
export const bodyMapLeft = createAction('BODY_MAP_LEFT');
