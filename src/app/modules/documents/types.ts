import type { Flag } from '@/shared/types';

export type DocumentItem = {
  id: number;
  name: string;
  type: 0 | 1 | 2; // folder, file, link
  url?: string; // link: always; file: only in GET …/documents/{id}
  typeDescription: string; // "Folder", "File", "Link": read on workout items
  presignedUrlRequired: Flag; // file: its address must be fetched first
};
