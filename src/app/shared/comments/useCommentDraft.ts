import { useRef } from 'react';
import { Keyboard } from 'react-native';

import { useDraft } from '@/shared/drafts/useDraft';
import { showAlert } from '@/shared/feedback/alerts';
import { registerGif } from '@/shared/media/uploadMedia';
import { useAttachments } from '@/shared/media/useAttachments';
import type { MediaItem } from '@/shared/types';
import type { Creation } from '@/store/creation';
import { useAppDispatch } from '@/store/hooks';

export type Comment = { text: string; medium?: MediaItem };
/** What stands in its form. */
export type CommentValues = { text: string; media: MediaItem[] };

type Box<Values> = Values & Pick<CommentValues, 'media'>;

type Options<Values> = {
  /** Names the post or entry that is commented. */
  draftKey: string;
  create: (comment: Values & { medium?: MediaItem }) => Creation;
  /** The empty box, if it holds more than a text, and what typing makes of it. */
  empty?: Values;
  type?: (before: Values, text: string) => Values;
  isInVain?: (values: Box<Values>) => boolean;
};

const SECOND_PRESS = 1000;

const typeText = <Values>(before: Values, text: string): Values => ({ ...before, text });

/**
 * A comment that is being written. It is gone from its box as soon as it is sent; if the service refuses it, or no answer
 * comes, the user is told, and it is back.
 */
export function useCommentDraft<Values extends { text: string } = { text: string }>({
  draftKey,
  create,
  empty = { text: '' } as Values,
  type = typeText,
  isInVain,
}: Options<Values>) {
  const dispatch = useAppDispatch();
  const nothing: Box<Values> = { ...empty, media: [] };
  const { values, write, send } = useDraft(draftKey, nothing, {
    name: 'Your comment',
    isInVain,
    create: ({ media, ...comment }) => create({ ...(comment as unknown as Values), medium: media[0] }),
  });
  const sentAt = useRef(0);
  const attach: Parameters<typeof useAttachments>[1] = (change) =>
    write((before) => change(before) as Partial<Box<Values>>);
  const attachments = useAttachments(values.media, attach, { isSingle: true });

  const submit = (...sending: Parameters<typeof send>) => {
    Keyboard.dismiss();
    sentAt.current = Date.now();
    void send(...sending);
  };

  const handleSend = () => {
    if (values.text || values.media.length || attachments.isUploading) {
      submit({ uploads: attachments.handOver() });
      return;
    }
    // The second of two quick presses finds the box empty.
    if (Date.now() - sentAt.current > SECOND_PRESS) void showAlert('Reply Failed', 'Please add text or media to reply');
  };

  /** A GIF is sent alone. A photo stays in the box. What was typed is dropped, unless sending fails. */
  const handleGif = (url: string) =>
    submit({ uploads: dispatch(registerGif(url)), instead: { text: '' } as object }, 'media');

  const setText = (text: string) => write((before) => type(before, text) as object as Partial<Box<Values>>);
  return { text: values.text, setText, values, write, attachments, handleSend, handleGif };
}
