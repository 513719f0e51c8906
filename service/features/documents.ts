/*
 * Serves an account's documents as a list or one by one, and the page behind the demo's link.
 * Lists hold back the address of a file, and the route for a single document adds it.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { DocumentItem } from '@/modules/documents/types';

import { Answer } from '../answer';
import type { Data } from '../data';
import { refuse } from '../refusal';
import { publicRoute, route } from '../router';
import type { StoredDocument } from './documents.demo';

/** As it stands in lists and on workout items: a file's address has to be asked for. */
export const listedDocument = ({ accountCode, folderId, url, ...document }: StoredDocument): DocumentItem => ({
  ...document,
  ...(document.type === 2 && { url }),
});

/**
 * Both document routes look only inside this selection, so the id of another account's document
 * ends in a 404.
 */
const of = (accountCode: number, data: Data) => data.documents.filter((one) => one.accountCode === accountCode);

export const documents = [
  route('GET', '/accounts/:acc/documents', ({ params, query, data }) => {
    const search = (query.get('search') ?? '').toLowerCase();
    // Without the parameter this is null, which matches documents that lie in no folder.
    const folderId = query.has('folderId') ? Number(query.get('folderId')) : null;
    return of(params.acc, data)
      .filter((one) => (search ? one.name.toLowerCase().includes(search) : one.folderId === folderId))
      .map(listedDocument);
  }),

  route('GET', '/accounts/:acc/documents/:id', ({ params, data }) => {
    const found = of(params.acc, data).find(({ id }) => id === params.id) ?? refuse(404, 'No such document');
    return { ...listedDocument(found), url: found.url };
  }),

  // The page that the demo's link leads to.
  publicRoute('GET', '/files/pages/effort.html', () => {
    const page = readFileSync(join(__dirname, '../files/pages/effort.html'));
    return new Answer(200, page, { 'content-type': 'text/html; charset=utf-8' });
  }),
];
