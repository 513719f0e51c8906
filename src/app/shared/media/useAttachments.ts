import { useState } from 'react';

import { showAlert } from '@/shared/feedback/alerts';
import { useWhenShown } from '@/shared/loading/useWhenShown';
import { sharedList } from '@/shared/sharedList';
import type { MediaItem } from '@/shared/types';
import { useAppDispatch } from '@/store/hooks';
import { isUnknown } from '@/store/serverFailure';
import type { Outcome } from '@/store/serverOperation';

import type { PickedMedia } from './pickMedia';
import { uploadFile } from './uploadMedia';

/** A photo, video or GIF of a form. Until the service has it, its file on the phone stands in for it. */
export type Attachment = MediaItem & { picked?: PickedMedia };

type Media = { media: Attachment[] };
export type Attachments = ReturnType<typeof useAttachments>;

/** Uploads that are running. They go on when their form has closed. */
const uploads = sharedList<{ id: number; arrival: Promise<Outcome<MediaItem>> }>();

const standIn = (picked: PickedMedia): Attachment => ({
  id: -Math.ceil(Math.random() * Number.MAX_SAFE_INTEGER),
  type: picked.type === 'video' ? 'VIDEO' : 'IMAGE',
  mediaUrl: picked.filePath,
  mediaKey: picked.name,
  thumbnailUrl: null,
  thumbnailKey: null,
  title: '',
  picked,
});

/**
 * The photos, videos and GIFs of a form, which stand among its values: `useAttachments(values.media, write)`. What
 * could not be uploaded is tried again when the network returns, when the form opens again and when it is sent. With
 * `isSingle` the one picked last is the only one.
 */
export function useAttachments(
  media: Attachment[],
  write: (change: (before: Media) => Media) => void,
  { isSingle = false } = {},
) {
  const dispatch = useAppDispatch();
  const underWay = uploads.useItems();
  const [picks, setPicks] = useState(0);

  /** Puts the uploaded medium into the place of its stand-in, if the form still has that. */
  const put = (id: number, uploaded?: MediaItem) =>
    write(({ media: before }) => {
      const after: Attachment[] = before.flatMap((one) => (one.id === id ? (uploaded ?? []) : one));
      // Only once it is uploaded does it replace those before it: it may still be refused.
      const newest = after.findLastIndex(({ picked }) => !picked);
      return { media: isSingle && newest > 0 ? after.slice(newest) : after };
    });

  /** What has been sent takes the uploaded medium along by itself. */
  const isInForm = (id: number) =>
    dispatch((_, getState) =>
      Object.values(getState().drafts)
        .flat()
        .some(({ values, sending }) => !sending && (values as Partial<Media>).media?.some((one) => one.id === id)),
    );

  const upload = (id: number, picked: PickedMedia, isAgain = true) => {
    const running = uploads.items().find((one) => one.id === id);
    if (running) return running.arrival;
    const arrival = dispatch(uploadFile(picked, isAgain));
    uploads.change((all) => [...all, { id, arrival }]);
    void arrival.then((outcome) => {
      uploads.change((all) => all.filter((one) => one.id !== id));
      if (outcome.status === 'done' && isInForm(id)) put(id, outcome.result);
      if (outcome.status !== 'failed' || isUnknown(outcome.failure)) return;
      put(id);
      // If the form was sent meanwhile, the photo is back in it only now.
      void showAlert('Error', outcome.text).then(() => put(id));
    });
    return arrival;
  };
  useWhenShown(() => {
    for (const { id, picked } of media) if (picked) void upload(id, picked);
  });

  /** The medium once it is uploaded. Nothing if that fails: then the user has been told. */
  const arrived = async ({ picked, ...medium }: Attachment): Promise<MediaItem | undefined> => {
    if (!picked) return medium;
    const outcome = await upload(medium.id, picked);
    if (outcome.status === 'failed' && isUnknown(outcome.failure)) {
      const name = medium.type === 'VIDEO' ? 'video' : 'photo';
      void showAlert('Not Sent', `Your ${name} waits where you left it.\n\n${outcome.text}`);
    }
    return outcome.status === 'done' ? outcome.result : undefined;
  };

  return {
    media,
    isUploading: media.some(({ id }) => underWay.some((one) => one.id === id)),
    /** Something is being picked or prepared. What is sent now would go without it. */
    isPicking: picks > 0,
    setPicking: (isPicking: boolean) => setPicks((before) => before + (isPicking ? 1 : -1)),
    /** Uploads a picked file. */
    pick: (picked: PickedMedia) => {
      const medium = standIn(picked);
      write((before) => ({ media: [...before.media, medium] }));
      void upload(medium.id, picked, false);
    },
    remove: (id: MediaItem['id']) =>
      write((before) => ({ media: isSingle ? [] : before.media.filter((medium) => medium.id !== id) })),
    /** All media, once they are uploaded. Nothing if one of them fails. */
    handOver: (): Promise<MediaItem[] | undefined> | undefined => {
      const wanted = isSingle ? media.slice(-1) : media;
      if (!media.some(({ picked }) => picked)) return undefined;
      return Promise.all(wanted.map(arrived)).then((all) => {
        const there = all.filter((medium) => medium !== undefined);
        return there.length < all.length ? undefined : there;
      });
    },
  };
}
