/*
 * Takes in images, videos and outside links as media records, and changes their titles. An upload
 * first goes through store, which keeps the file under a new key, and then through addMedium,
 * which numbers the record and adds it to data.media. A link needs no stored file and goes
 * straight to addMedium.
 */
import { randomUUID } from 'node:crypto';
import { extname } from 'node:path';

import type { MediaItem } from '@/shared/types';

import { expectBody, file, text, type UploadedFile } from '../body';
import type { Data } from '../data';
import { refuse } from '../refusal';
import { route } from '../router';

type NewMedium = Pick<MediaItem, 'type' | 'mediaUrl' | 'mediaKey'> & Partial<MediaItem>;

/** Records hold the medium itself, not a copy: a new title shows in all of them. */
function addMedium(data: Data, medium: NewMedium): MediaItem {
  // The counter is shared with conversations and messages. The given fields come last so that they
  // replace the defaults, as a video's thumbnail does.
  const added = { id: ++data.lastId, title: '', thumbnailUrl: null, thumbnailKey: null, ...medium };
  data.media.push(added);
  return added;
}

/** Keeps a file, and tells where it can be had. */
export function store(uploads: Map<string, UploadedFile>, upload: UploadedFile) {
  // 'Run.JPG' gives '.jpg'. A name without an extension falls back on the type: 'image/png' loses
  // all up to the slash and gives '.png'.
  const extension = extname(upload.fileName).toLowerCase() || `.${upload.type.replace(/.*\//, '')}`;
  // The random part keeps two uploads of the same file name from replacing each other in the map.
  const mediaKey = `uploads/${randomUUID()}${extension}`;
  uploads.set(mediaKey, upload);
  return { mediaKey, mediaUrl: `/files/${mediaKey}` };
}

/**
 * Every uploaded video gets this one still, as no frame is taken from the film.
 */
const videoThumbnail = { thumbnailKey: 'media/video.jpg', thumbnailUrl: '/files/media/video.jpg' };

export const media = [
  route('POST', '/media/upload/image', ({ body, data }) => {
    const { image, title } = expectBody(body, { image: file, title: text });
    return addMedium(data, { type: 'IMAGE', title, ...store(data.uploads, image) });
  }),

  route('POST', '/media/upload/video', ({ body, data }) => {
    const { video, title } = expectBody(body, { video: file, title: text });
    return addMedium(data, { type: 'VIDEO', title, ...store(data.uploads, video), ...videoThumbnail });
  }),

  route('POST', '/media/url', ({ body, data }) => {
    const { mediaUrl } = expectBody(body, { mediaUrl: text });
    // The link keeps its query but the key drops it: 'a.gif?size=2' has the key 'a.gif'.
    return addMedium(data, { type: 'EXTERNAL_URL', mediaUrl, mediaKey: mediaUrl.replace(/\?.*/, '') });
  }),

  route('PUT', '/media/:id', ({ params, body, data }) => {
    const medium = data.media.find(({ id }) => id === params.id) ?? refuse(404, 'No such medium');
    medium.title = expectBody(body, { title: text }).title;
  }),
];
