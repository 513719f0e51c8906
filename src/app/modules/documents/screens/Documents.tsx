import { useState } from 'react';

import { useLoaded } from '@/shared/loading/useLoaded';
import { searchChoices } from '@/shared/ui/lists/choices';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { documentsActions } from '../actions';
import { DocumentList } from '../components/DocumentList';

/** The organisation's documents and links. */
export function Documents() {
  const isSearching = useAppSelector(({ documents }) => documents.data.isDocumentsSearching);
  return isSearching ? <Search /> : <TopLevel />;
}

const usePath = () => `/accounts/${useCurrentUser().accountCode}/documents`;
const page = { title: 'Documents and Links', headerTitle: 'Documents', saysOffline: true };

function TopLevel() {
  const { data, ...loaded } = useLoaded(
    ({ documents }) => documents.data.documents,
    usePath(),
    documentsActions.fetchDocuments,
  );
  return <DocumentList {...page} {...loaded} documents={data} emptyText="There are no documents or links" />;
}

/** Searches all folders, by the service. */
function Search() {
  const [text, setText] = useState('');
  const { data, ...loaded } = useLoaded(
    ({ documents }) => documents.data.searchDocuments,
    `${usePath()}/?search=${encodeURIComponent(text)}`,
    documentsActions.fetchSearchDocuments,
  );
  const [last, setLast] = useState(data);
  if (data && data !== last) setLast(data);
  // Until the answer comes, the last results that also match the new text stay.
  const staying = searchChoices(last ?? [], text);
  return (
    <DocumentList
      {...page}
      {...loaded}
      documents={data ?? (staying.length && !loaded.hasFailed ? staying : undefined)}
      emptyText="Nothing found"
      onSearch={setText}
    />
  );
}
