import { BackButton } from '@/shared/navigation/BackButton';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { openStack } from '@/shared/navigation/openPage';
import { plainPage } from '@/shared/ui/PlainPage';

/** The organisation's documents and links. */
export const DocumentScreens = nativeStack('Documents and Links', {
  Documents: {
    component: plainPage('Documents and Links'),
    headerLeft: () => <BackButton onPress={() => openStack('Tabs')} />,
  },
  FolderDocuments: { component: plainPage('Folder'), title: 'Documents' },
});
