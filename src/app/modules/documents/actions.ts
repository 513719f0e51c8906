import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import { loadActions, operationActions } from '@/store/operationActions';

import { DocumentItem } from './types';

export const documentsActions = {
  fetchDocuments: loadActions('FETCH_DOCUMENTS', list(DocumentItem)),
  fetchSearchDocuments: loadActions('FETCH_SEARCH_DOCUMENTS', list(DocumentItem)),
  fetchFolderDocuments: loadActions('FETCH_FOLDER_DOCUMENTS', list(DocumentItem)),
  fetchFile: operationActions<{ url: string }>('FETCH_FILE'),
};

/** Opens the search box, here and in every folder. */
export const setIsDocumentsSearching = createAction<boolean>('SET_IS_DOCUMENT_SEARCHING');
