import { useState } from 'react';
import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { SearchComponent } from '@/shared/ui/SearchComponent';
import { useLoaded } from '@/shared/useLoaded';
import { useAppSelector, useCurrentUser } from '@/store/hooks';
import { loadFrom } from '@/store/loadFrom';

import { documentsActions } from '../actions';
import { DocumentList } from '../components/DocumentList';

const fetchDocuments = (path: string) => loadFrom(documentsActions.fetchDocuments, path);
const fetchSearchDocuments = (path: string) => loadFrom(documentsActions.fetchSearchDocuments, path);

/** The organisation's documents and links. */
export function Documents() {
  const isSearching = useAppSelector(({ documents }) => documents.data.isDocumentsSearching);
  return isSearching ? <Search /> : <TopLevel />;
}

const usePath = () => `/accounts/${useCurrentUser().accountCode}/documents`;
const titles = { title: 'Documents and Links', headerTitle: 'Documents' };

function TopLevel() {
  const { data, ...loaded } = useLoaded(({ documents }) => documents.data.documents, usePath(), fetchDocuments);
  return <DocumentList {...titles} {...loaded} documents={data} search={null} />;
}

/** The service looks in all folders. */
function Search() {
  const styles = useStyles();
  const [text, setText] = useState('');
  const { data, ...loaded } = useLoaded(
    ({ documents }) => documents.data.searchDocuments,
    `${usePath()}/?search=${encodeURIComponent(text)}`,
    fetchSearchDocuments,
  );
  return (
    <DocumentList
      {...titles}
      {...loaded}
      documents={data}
      search={
        <View style={styles.search}>
          <SearchComponent autoFocus handleSearch={setText} placeholder="Search for a document" />
        </View>
      }
    />
  );
}

const useStyles = themed(({ colors }) => ({
  search: { backgroundColor: colors.page, paddingBottom: 8, paddingHorizontal: 16 },
}));
