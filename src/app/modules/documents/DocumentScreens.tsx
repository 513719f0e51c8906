import { BackButton } from '@/shared/navigation/BackButton';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { openStack } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsDocumentsSearching } from './actions';
import { Documents } from './screens/Documents';
import { FolderDocuments } from './screens/FolderDocuments';

const headerRight = () => <SearchButton />;

/** The organisation's documents and links. */
export const DocumentScreens = nativeStack('Documents and Links', {
  Documents: {
    component: Documents,
    headerLeft: () => <BackButton onPress={() => openStack('Tabs')} />,
    headerRight,
  },
  FolderDocuments: { component: FolderDocuments, headerRight },
});

function SearchButton() {
  const dispatch = useAppDispatch();
  const isSearching = useAppSelector(({ documents }) => documents.data.isDocumentsSearching);
  return (
    <IconButton
      glyph={isSearching ? 'remove' : 'magnifying-glass-alt'}
      label={isSearching ? 'Close search' : 'Search'}
      onPress={() => dispatch(setIsDocumentsSearching(!isSearching))}
      size={isSearching ? 15 : 22}
    />
  );
}
