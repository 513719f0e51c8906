import { flag, id, maybe, needed, oneOf, record, type TypeOf, text } from '@/platform/schema';

export const DocumentItem = record({
  id,
  name: text,
  type: oneOf(1, 0, 2), // folder 0, file 1, link 2
  url: maybe(text), // link: always; file: only in GET …/documents/{id}
  typeDescription: text, // "Folder", "File", "Link": read on workout items
  presignedUrlRequired: flag, // file: its address must be fetched first
});
export interface DocumentItem extends TypeOf<typeof DocumentItem> {}

/** Where a file can be read for a while. */
export const DocumentFile = record({ url: needed(text) });
