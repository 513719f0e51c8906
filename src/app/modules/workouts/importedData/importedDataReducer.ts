import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import type { ImportedIntegration, ImportedIntegrationData } from '../types';
import { importedDataActions, type SelectedIntegration, setSelectedIntegration } from './importedDataActions';

type ImportedData = {
  importedDataIntegrations: Loaded<ImportedIntegration[]>;
  selectedIntegration: SelectedIntegration | null;
  selectedIntegrationData: Loaded<ImportedIntegrationData>;
};

const initialData: ImportedData = {
  importedDataIntegrations: {},
  selectedIntegration: null,
  selectedIntegrationData: {},
};

const data = createReducer(initialData, (builder) => {
  builder.addCase(setSelectedIntegration, set('selectedIntegration'));
  loadedFields(builder, {
    importedDataIntegrations: importedDataActions.fetchIntegrations,
    selectedIntegrationData: importedDataActions.fetchSelected,
  });
});

export const importedDataReducer = combineReducers({ data });
