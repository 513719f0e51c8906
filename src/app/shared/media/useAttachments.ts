import { useState, useSyncExternalStore } from 'react';

import type { MediaItem } from '@/shared/types';
import { sharedList } from '@/shared/ui/sharedList';
import { useAppDispatch } from '@/store/hooks';

import type { PickedMedia } from './pickMedia';
import { uploadMedia } from './uploadMedia';

/** Has no medium while it is on its way. */
type Attachment = { arrived: Promise<MediaItem | undefined>; medium?: MediaItem };

const attachment = (medium: MediaItem): Attachment => ({ arrived: Promise.resolve(medium), medium });

export type Attachments = ReturnType<typeof useAttachments>;

/**
 * The photos, videos and GIFs of a form, in the order in which they were added. They belong to it: what arrives after it
 * has gone is dropped. With `isSingle` the last one replaces those before.
 */
export function useAttachments(start: readonly MediaItem[] = [], { isSingle = false } = {}) {
  const dispatch = useAppDispatch();
  const [list] = useState(() => {
    const attachments = sharedList<Attachment>();
    attachments.change(() => start.map(attachment));
    return attachments;
  });
  const attachments = useSyncExternalStore(list.subscribe, list.items);

  const pick = (picked: PickedMedia) => {
    const coming: Attachment = { arrived: dispatch(uploadMedia(picked)) };
    list.change((before) => [...before, coming]);
    void coming.arrived.then((medium) =>
      list.change((now) => {
        const place = now.indexOf(coming);
        if (place === -1) return now;
        const before = medium && isSingle ? [] : now.slice(0, place);
        return [...before, ...(medium ? [{ ...coming, medium }] : []), ...now.slice(place + 1)];
      }),
    );
  };

  return {
    media: attachments.flatMap(({ medium }) => medium ?? []),
    isUploading: attachments.some(({ medium }) => !medium),
    /** Uploads a picked file. */
    pick,
    add: (medium: MediaItem) => list.change((before) => [...(isSingle ? [] : before), attachment(medium)]),
    remove: (id: MediaItem['id']) => list.change((before) => before.filter(({ medium }) => medium?.id !== id)),
    clear: () => list.change(() => []),
    /** What is attached now, once all of it has arrived. Nothing, if some of it does not: the user has been told. */
    settled: async (): Promise<MediaItem[] | undefined> => {
      const all = await Promise.all(list.items().map(({ arrived }) => arrived));
      const media = all.filter((medium) => medium !== undefined);
      if (media.length < all.length) return undefined;
      return isSingle ? media.slice(-1) : media;
    },
  };
}
