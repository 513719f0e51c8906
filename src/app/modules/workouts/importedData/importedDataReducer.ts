import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { loadingFlags } from '@/store/operationActions';
import type { ServerFailure } from '@/store/serverFailure';
import { set } from '@/store/set';
import type { ImportedIntegration, ImportedIntegrationData } from '../types';
import { importedDataActions, type SelectedIntegration, setSelectedIntegration } from './importedDataActions';

const { fetchIntegrations, fetchSelected } = importedDataActions;

type ImportedData = {
  /** Of one person and day. Whether those are the chosen ones, `importedIntegrations` says. */
  importedDataIntegrations: ImportedIntegration[] | null;
  /** Path that the list came from. */
  loadedFrom: string | null;
  importedDataIntegrationsError: ServerFailure | null;
  selectedIntegration: SelectedIntegration | null;
  /** Always of the selected integration. */
  selectedIntegrationData: ImportedIntegrationData | null;
};

const initialData: ImportedData = {
  importedDataIntegrations: null,
  loadedFrom: null,
  importedDataIntegrationsError: null,
  selectedIntegration: null,
  selectedIntegrationData: null,
};

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(fetchIntegrations.start, (state) => {
      state.importedDataIntegrationsError = null;
    })
    .addCase(fetchIntegrations.fulfilled, (state, { payload }) => {
      state.importedDataIntegrations = payload.data;
      state.loadedFrom = payload.of;
    })
    .addCase(fetchIntegrations.rejected, set('importedDataIntegrationsError'))
    .addCase(setSelectedIntegration, (state, { payload }) => {
      // Without a network no start clears them.
      if (state.selectedIntegration?.path !== payload.path) state.selectedIntegrationData = null;
      state.selectedIntegration = payload;
    })
    .addCase(fetchSelected.start, (state) => {
      state.selectedIntegrationData = null;
    })
    .addCase(fetchSelected.fulfilled, set('selectedIntegrationData'));
});

const initialUi = { importedDataIntegrationsLoading: false, selectedIntegrationDataLoading: false };

const ui = createReducer(initialUi, (builder) => {
  loadingFlags(builder, {
    importedDataIntegrationsLoading: [fetchIntegrations],
    selectedIntegrationDataLoading: [fetchSelected],
  });
});

export const importedDataReducer = combineReducers({ data, ui });
