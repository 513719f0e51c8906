import { useEffect, useState, useSyncExternalStore } from 'react';

import type { MediaItem } from '@/shared/types';
import { sharedList } from '@/shared/ui/sharedList';
import { useAppDispatch } from '@/store/hooks';

import type { PickedMedia } from './pickMedia';
import { uploadMedia } from './uploadMedia';

type Media = { media: MediaItem[] };
export type Attachments = ReturnType<typeof useAttachments>;

/**
 * The photos, videos and GIFs of a form, which stand among its values: `useAttachments(values.media, write)`. Those on
 * their way join them when they arrive, unless the form has gone by then. With `isSingle` the one picked last is the only
 * one.
 */
export function useAttachments(
  media: MediaItem[],
  write: (change: (before: Media) => Media) => void,
  { isSingle = false } = {},
) {
  const dispatch = useAppDispatch();
  const [coming] = useState(() => sharedList<Promise<MediaItem | undefined>>());
  const onTheirWay = useSyncExternalStore(coming.subscribe, coming.items);
  useEffect(() => () => coming.change(() => []), [coming]);
  const joined = (before: MediaItem[], arrived: MediaItem[]) =>
    isSingle ? [...before, ...arrived].slice(-1) : [...before, ...arrived];

  const pick = (picked: PickedMedia) => {
    const arrival = dispatch(uploadMedia(picked));
    coming.change((before) => [...before, arrival]);
    void arrival.then((medium) => {
      const place = coming.items().indexOf(arrival);
      if (place === -1) return;
      coming.change((now) => (medium && isSingle ? now.slice(place + 1) : now.filter((one) => one !== arrival)));
      if (medium) write((before) => ({ media: joined(before.media, [medium]) }));
    });
  };

  return {
    media,
    isUploading: onTheirWay.length > 0,
    /** Uploads a picked file. */
    pick,
    remove: (id: MediaItem['id']) => write((before) => ({ media: before.media.filter((medium) => medium.id !== id) })),
    /** All media, once those on their way have arrived, which no longer join the form. Nothing, if one does not arrive. */
    handOver: (): Promise<MediaItem[] | undefined> | undefined => {
      const arrivals = coming.items();
      if (!arrivals.length) return undefined;
      coming.change(() => []);
      return Promise.all(arrivals).then((all) => {
        const arrived = all.filter((medium) => medium !== undefined);
        return arrived.length < all.length ? undefined : joined(media, arrived);
      });
    },
  };
}
