import { authedClient } from '@/platform/http';
import type { CurrentUser } from '@/shared/types';
import { actingUserId } from '@/store/actingUser';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, type Outcome, serverOperation } from '@/store/serverOperation';

import type { ImportedIntegration, ImportedIntegrationData } from '../types';
import { importedDataActions, type SelectedIntegration, setSelectedIntegration } from './importedDataActions';

/** Imports of the user whose workouts are shown. Their paths name "integrations" before the user, unlike all others. */
function importsPath(state: RootState): string | undefined {
  const userId = actingUserId(state);
  const { id, accountCode } = state.auth.data.currentUser as CurrentUser;
  if (!userId) return undefined;
  return userId === id
    ? `/me/accounts/${accountCode}/integrations/imports`
    : `/accounts/${accountCode}/integrations/users/${userId}/imports`;
}

function summaryPath(state: RootState) {
  const imports = importsPath(state);
  return imports && `${imports}/${state.workoutCalendar.data.activeWorkoutDate}/summary`;
}

/** What was imported for the chosen date; undefined while that isn't known. */
export function importedIntegrations(state: RootState): ImportedIntegration[] | undefined {
  const { importedDataIntegrations, loadedFrom } = state.importedData.data;
  return (loadedFrom === summaryPath(state) && importedDataIntegrations) || undefined;
}

/** The integration picked last, while its athlete is still the chosen one. */
export function selectedIntegration(state: RootState): SelectedIntegration | undefined {
  const { selectedIntegration: selected } = state.importedData.data;
  return selected?.path.startsWith(`${importsPath(state)}/`) ? selected : undefined;
}

type Load = AppThunk<Promise<Outcome<unknown>>>;

export const fetchImportedIntegrationsByDate = (): Load => async (dispatch, getState) => {
  const path = summaryPath(getState());
  if (!path) return { status: 'skipped' };
  return dispatch(
    serverOperation({
      actions: importedDataActions.fetchIntegrations,
      place: 'importedData.importedDataIntegrations',
      isWanted: (state) => summaryPath(state) === path,
      request: async () => ({ data: (await authedClient.get<ImportedIntegration[]>(path)).data, of: path }),
    }),
  );
};

/** Loads the results of the integration picked last. */
export const fetchSelectedIntegrationByDate = (): Load => async (dispatch, getState) => {
  const path = selectedIntegration(getState())?.path;
  if (!path) return { status: 'skipped' };
  return dispatch(
    serverOperation({
      actions: importedDataActions.fetchSelected,
      place: 'importedData.selectedIntegrationData',
      request: async () => (await authedClient.get<ImportedIntegrationData>(path)).data,
    }),
  );
};

/** Picks one of the chosen date's integrations. */
export const selectIntegration =
  (integration: ImportedIntegration): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    const names = [integration.integrationName, integration.testType].map(encodeURIComponent).join('/');
    const path = `${importsPath(state)}/${names}/${state.workoutCalendar.data.activeWorkoutDate}/data`;
    dispatch(setSelectedIntegration({ ...integration, path }));
    void dispatch(fetchSelectedIntegrationByDate());
  };
