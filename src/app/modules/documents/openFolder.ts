import { StackActions } from '@react-navigation/native';

import { navigationRef } from '@/shared/navigation/navigationRef';
import type { PageParams } from '@/shared/navigation/pages';

import type { DocumentItem } from './types';

/** A folder lies on the one that holds it: a page of its own for each. */
export function openFolder({ id, name }: DocumentItem) {
  const folder: PageParams['FolderDocuments'] = { folderId: id, name };
  navigationRef.dispatch(StackActions.push('FolderDocuments', folder));
}
