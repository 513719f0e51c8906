import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import { documentsActions, setIsDocumentsSearching } from './actions';
import type { DocumentItem } from './types';

type DocumentsData = {
  /** Documents outside of folders. */
  documents: Loaded<DocumentItem[]>;
  searchDocuments: Loaded<DocumentItem[]>;
  folderDocuments: Loaded<DocumentItem[]>;
  isDocumentsSearching: boolean;
};

const initialData: DocumentsData = {
  documents: {},
  searchDocuments: {},
  folderDocuments: {},
  isDocumentsSearching: false,
};

const data = createReducer(initialData, (builder) => {
  builder.addCase(setIsDocumentsSearching, set('isDocumentsSearching'));
  loadedFields(builder, {
    documents: documentsActions.fetchDocuments,
    searchDocuments: documentsActions.fetchSearchDocuments,
    folderDocuments: documentsActions.fetchFolderDocuments,
  });
});

export const documentsReducer = combineReducers({ data });
