import { useState } from 'react';

import { useLoaded } from '@/shared/loading/useLoaded';
import type { PageParams } from '@/shared/navigation/pages';
import { searchChoices } from '@/shared/ui/lists/choices';
import { useOnChange } from '@/shared/useOnChange';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { documentsActions } from '../actions';
import { DocumentList } from '../components/DocumentList';

/** What is in a folder. */
export function FolderDocuments({ folderId, name }: PageParams['FolderDocuments']) {
  const { accountCode } = useCurrentUser();
  const isSearching = useAppSelector(({ documents }) => documents.data.isDocumentsSearching);
  const [text, setText] = useState('');
  useOnChange(isSearching, () => setText(''));
  const { data, ...loaded } = useLoaded(
    ({ documents }) => documents.data.folderDocuments,
    `/accounts/${accountCode}/documents/?folderId=${folderId}`,
    documentsActions.fetchFolderDocuments,
  );
  return (
    <DocumentList
      {...loaded}
      documents={data && searchChoices(data, text)}
      emptyText={text ? 'Nothing found' : 'This folder is empty'}
      headerTitle="Documents"
      onSearch={isSearching ? setText : undefined}
      title={name}
    />
  );
}
