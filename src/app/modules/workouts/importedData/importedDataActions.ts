import { createAction } from '@reduxjs/toolkit';

import { operationActions } from '@/store/operationActions';

import type { ImportedIntegration, ImportedIntegrationData } from '../types';

/** A test of one person on one day. */
export type SelectedIntegration = ImportedIntegration & {
  /** Of its results. */
  path: string;
};

export const importedDataActions = {
  fetchIntegrations: operationActions<ImportedIntegration[]>('FETCH_IMPORTED_DATA_INTEGRATIONS_BY_DATE'),
  fetchSelected: operationActions<ImportedIntegrationData>('FETCH_SELECTED_INTEGRATION_BY_DATE'),
};

export const setSelectedIntegration = createAction<SelectedIntegration>('SET_SELECTED_INTEGRATION');
