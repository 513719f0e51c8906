import type { PickedMedia } from './pickMedia';

/** The form in which the service takes a file. */
export async function mediaForm({ type, extendedType, filePath, name }: PickedMedia, title: string): Promise<FormData> {
  const form = new FormData();
  // Sent from the phone's storage, never held in memory.
  form.append(type, { uri: filePath, name, type: extendedType } as unknown as Blob);
  form.append('title', title);
  return form;
}
