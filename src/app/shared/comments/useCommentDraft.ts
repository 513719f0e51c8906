import { useState } from 'react';
import { Keyboard } from 'react-native';

import { showAlert } from '@/shared/feedback/alerts';
import { registerGif } from '@/shared/media/uploadMedia';
import { useAttachments } from '@/shared/media/useAttachments';
import type { MediaItem } from '@/shared/types';
import { useUnsent } from '@/shared/useUnsent';
import { useAppDispatch } from '@/store/hooks';
import type { Outcome } from '@/store/serverOperation';

import { sendWritten } from './sendWritten';

export type Comment = { text: string; medium?: MediaItem };
export type CommentDraft = ReturnType<typeof useCommentDraft>;

type Options<Written> = {
  /** Says what is commented: what could not be sent waits there. */
  key: string;
  send: (comment: Written & Comment) => Promise<Outcome<unknown>>;
  /** The empty box, if it holds more than a text, and what typing makes of it. */
  empty?: Written;
  type?: (before: Written, text: string) => Written;
};

/**
 * A comment that is being written. It is gone from its box as soon as it is sent; if the service refuses it, or no answer
 * comes, the user is told, and it is back.
 */
export function useCommentDraft<Written extends { text: string } = { text: string }>({
  key,
  send,
  empty = { text: '' } as Written,
  type = (before, text) => ({ ...before, text }),
}: Options<Written>) {
  const dispatch = useAppDispatch();
  const [written, write] = useState(empty);
  const attachments = useAttachments([], { isSingle: true });
  const isEmpty = !written.text && !attachments.media.length && !attachments.isUploading;

  useUnsent<Written & Comment>(key, isEmpty, ({ medium, ...unsent }) => {
    write(unsent as unknown as Written);
    if (medium) attachments.add(medium);
  });

  const submit = (text: string, arriving: Promise<MediaItem[] | undefined>) => {
    write(empty);
    Keyboard.dismiss();
    void dispatch(sendWritten({ key, written: { ...written, text }, arriving, send }));
  };

  const handleSend = () => {
    if (isEmpty) {
      void showAlert('Reply Failed', 'Please add text or media to reply');
      return;
    }
    submit(written.text, attachments.settled());
    attachments.clear();
  };

  /** Goes alone; what was typed is dropped. */
  const handleGif = (url: string) => {
    const register = async () => {
      const outcome = await dispatch(registerGif(url));
      if (outcome.status === 'failed') void showAlert('Error', outcome.text);
      return outcome.status === 'done' ? [outcome.result] : undefined;
    };
    submit('', register());
  };

  const setText = (text: string) => write((before) => type(before, text));
  return { text: written.text, setText, written, write, attachments, handleSend, handleGif };
}
