import { flag, maybe, needed, oneOf, record, type TypeOf, text, textOrNumber } from '@/platform/schema';

export const DocumentItem = record({
  id: needed(textOrNumber), // sent back as it came
  name: text,
  type: maybe(oneOf(0, 1, 2)), // folder, file, link
  url: maybe(text), // link: always; file: only in GET …/documents/{id}
  typeDescription: text, // "Folder", "File", "Link": read on workout items
  presignedUrlRequired: flag, // file: its address must be fetched first
});
export interface DocumentItem extends TypeOf<typeof DocumentItem> {}

/** An address at which a file can be read for a while. */
export const DocumentFile = record({ url: needed(text) });
