import type { AxiosAdapter } from 'axios';

/** A file, and how it is named in the form that it is sent in. */
export type FileForm = { uri: string; fieldName: string; mimeType: string; parameters: Record<string, string> };

/** Only an iPhone needs another way than axios: see fileUpload.ios.ts. */
export const fileUpload = (_form: FileForm): AxiosAdapter | undefined => undefined;
