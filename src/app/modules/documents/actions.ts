import { createAction } from '@reduxjs/toolkit';

import { operationActions } from '@/store/operationActions';

import type { DocumentItem } from './types';

export const documentsActions = {
  fetchDocuments: operationActions<DocumentItem[]>('FETCH_DOCUMENTS'),
  fetchSearchDocuments: operationActions<DocumentItem[]>('FETCH_SEARCH_DOCUMENTS'),
  fetchFolderDocuments: operationActions<DocumentItem[]>('FETCH_FOLDER_DOCUMENTS'),
  fetchFile: operationActions<{ url: string }>('FETCH_FILE'),
};

/** The search box is open, here and in every folder. */
export const setIsDocumentsSearching = createAction<boolean>('SET_IS_DOCUMENT_SEARCHING');
