import type { PickedMedia } from './pickMedia';

export async function mediaForm({ type, extendedType, filePath, name }: PickedMedia, title: string): Promise<FormData> {
  const content = await (await fetch(filePath)).blob();
  const form = new FormData();
  form.append(type, new File([content], name, { type: extendedType }));
  form.append('title', title);
  return form;
}
