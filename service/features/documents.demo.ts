/*
 * Supplies the folders, files and links that the demo starts with, and looks one up by name for
 * use on workout items.
 */
import type { DocumentItem } from '@/modules/documents/types';

import { listedDocument } from './documents';

/** Of a file, `url` is left out of lists. */
export type StoredDocument = DocumentItem & { accountCode: number; folderId: number | null };

/**
 * The type picks the description by position, so 2 gives 'Link', and only files, type 1, need a
 * presigned address.
 */
const document = (
  id: number,
  type: 0 | 1 | 2,
  name: string,
  url?: string,
  folderId: number | null = null,
  accountCode = 500,
): StoredDocument => ({
  id,
  type,
  name,
  url,
  typeDescription: ['Folder', 'File', 'Link'][type] ?? '',
  presignedUrlRequired: type === 1,
  folderId,
  accountCode,
});

export const demoDocuments = (): StoredDocument[] => [
  document(1, 0, 'Lifting'),
  document(2, 0, 'Competition Forms, Travel Consent and Medical Clearance'),
  document(3, 1, 'Winter Strength Block', '/files/documents/winter-strength.pdf'),
  document(4, 1, 'The Track in June', '/files/media/track.jpg'),
  document(5, 2, 'How Hard Is Hard Enough?', '/files/pages/effort.html'),
  document(6, 1, 'Squat Checklist', '/files/documents/squat-checklist.pdf', 1),
  document(7, 1, 'Warm-Up Before Lifting', '/files/documents/lifting-warm-up.pdf', 1),
  document(8, 1, 'Boathouse Rules', '/files/documents/boathouse-rules.pdf', null, 700),
];

/**
 * A misspelt name throws here rather than leaving a gap. The result is in list form: 'Squat
 * Checklist', a file, comes without its url, while 'How Hard Is Hard Enough?', a link, keeps it.
 */
export function documentNamed(name: string): DocumentItem {
  const found = demoDocuments().find((one) => one.name === name);
  if (!found) throw new Error(`No document "${name}"`);
  return listedDocument(found);
}
