/*
 * Answers requests for files, taking an upload from memory if there is one under that path and a
 * demo file from disk otherwise. A `range` header is turned into a first and last byte, and
 * decides between a whole, a partial and a refused answer.
 */
import { existsSync, readFileSync } from 'node:fs';
import { extname, join } from 'node:path';

import { Answer } from '../answer';
import { refuse } from '../refusal';
import { publicRoute } from '../router';

const types: Record<string, string> = {
  '.gif': 'image/gif',
  '.jpg': 'image/jpeg',
  '.mp4': 'video/mp4',
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
};

function readDemoFile(path: string) {
  const place = join(__dirname, '../files', path);
  // Names hold no dots but the one before the extension, so no path leaves the directory.
  if (!/^\w+\/[\w-]+\.\w+$/.test(path) || !existsSync(place)) return refuse(404, 'No such file');
  // Extensions are matched in lower case only; others are sent as plain bytes.
  return { type: types[extname(path)] ?? 'application/octet-stream', bytes: readFileSync(place) };
}

/** Uploads and demo media. Video players ask for ranges. */
export const files = [
  publicRoute('GET', '/files/:folder/:name', ({ params, headers, data }) => {
    const path = `${params.folder}/${params.name}`;
    const { type, bytes } = data.uploads.get(path) ?? readDemoFile(path);
    const size = bytes.length;
    const common = { 'content-type': type, 'accept-ranges': 'bytes', 'cache-control': 'max-age=3600' };

    // A missing header, or a form such as several ranges at once, leaves both undefined, and the
    // whole file is sent.
    const [, start, end] = /^bytes=(\d*)-(\d*)$/.exec(headers.range ?? '') ?? [];
    if (!start && !end) return new Answer(200, bytes, common);
    // Without a start the number counts from the end: `bytes=-500` of 2000 bytes gives 1500 to
    // 1999.
    const first = start ? Number(start) : Math.max(0, size - Number(end));
    const last = start && end ? Math.min(Number(end), size - 1) : size - 1;
    if (first > last) return new Answer(416, '', { ...common, 'content-range': `bytes */${size}` });
    // `last` is included in the range, but `subarray` stops before its end, hence the 1.
    return new Answer(206, bytes.subarray(first, last + 1), {
      ...common,
      'content-range': `bytes ${first}-${last}/${size}`,
    });
  }),
];
