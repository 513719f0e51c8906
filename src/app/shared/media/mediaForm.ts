import type { PickedMedia } from './pickMedia';

/** The form data in which the service takes a file. */
export async function mediaForm({ type, extendedType, filePath, name }: PickedMedia, title: string): Promise<FormData> {
  const form = new FormData();
  // Sent from the phone's storage, without loading it into memory.
  form.append(type, { uri: filePath, name, type: extendedType } as unknown as Blob);
  form.append('title', title);
  return form;
}
