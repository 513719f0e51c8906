import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import { loadActions } from '@/store/operationActions';

import { ImportedIntegration, ImportedIntegrationData } from '../types';

/** A test of one person on one day. */
export type SelectedIntegration = ImportedIntegration & {
  /** The path of its results. */
  path: string;
};

export const importedDataActions = {
  fetchIntegrations: loadActions('FETCH_IMPORTED_DATA_INTEGRATIONS_BY_DATE', list(ImportedIntegration)),
  fetchSelected: loadActions('FETCH_SELECTED_INTEGRATION_BY_DATE', ImportedIntegrationData),
};

export const setSelectedIntegration = createAction<SelectedIntegration>('SET_SELECTED_INTEGRATION');
