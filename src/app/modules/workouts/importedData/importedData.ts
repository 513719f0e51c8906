import { useLoaded } from '@/shared/loading/useLoaded';
import type { CurrentUser, Day } from '@/shared/types';
import { actingUserId } from '@/store/actingUser';
import { useAppSelector } from '@/store/hooks';
import { loadFrom } from '@/store/loadFrom';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';

import { chosenDay } from '../day/chosenDay';
import type { ImportedIntegration } from '../types';
import { importedDataActions, type SelectedIntegration, setSelectedIntegration } from './importedDataActions';

/** The path of the imports. Unlike others, it has "integrations" before the user. */
function importsPath(state: RootState): string | undefined {
  const userId = actingUserId(state);
  const { id, accountCode } = state.auth.data.currentUser as CurrentUser;
  if (!userId) return undefined;
  return userId === id
    ? `/me/accounts/${accountCode}/integrations/imports`
    : `/accounts/${accountCode}/integrations/users/${userId}/imports`;
}

const summaryPath = (state: RootState, date: Day) => `${importsPath(state)}/${date}/summary`;

/** The imports for a date, by default the chosen one. A program's day has none. */
export const useImportedIntegrations = (given?: Day) =>
  useLoaded(
    ({ importedData }) => importedData.data.importedDataIntegrations,
    useAppSelector((state) => {
      const date = given ?? chosenDay(state)?.date;
      return date && summaryPath(state, date);
    }),
    importedDataActions.fetchIntegrations,
  );

/** Chooses one of the date's integrations. */
export const selectIntegration =
  (integration: ImportedIntegration): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    const names = [integration.integrationName, integration.testType].map(encodeURIComponent).join('/');
    const path = `${importsPath(state)}/${names}/${state.workoutCalendar.data.activeWorkoutDate}/data`;
    dispatch(setSelectedIntegration({ ...integration, path }));
  };

/** The integration chosen last, if its athlete is still the chosen one. */
function selectedIntegration(state: RootState): SelectedIntegration | undefined {
  const { selectedIntegration: selected } = state.importedData.data;
  return selected?.path.startsWith(`${importsPath(state)}/`) ? selected : undefined;
}

const fetchSelectedIntegrationByDate = (path: string) => loadFrom(importedDataActions.fetchSelected, path);

/** The results of the integration chosen last. */
export function useSelectedIntegration() {
  const integration = useAppSelector(selectedIntegration);
  const results = useLoaded(
    ({ importedData }) => importedData.data.selectedIntegrationData,
    integration?.path,
    fetchSelectedIntegrationByDate,
  );
  return { integration, ...results };
}
