import { useState } from 'react';
import { Keyboard } from 'react-native';

import { showAlert } from '@/shared/feedback/alerts';
import { registerGif } from '@/shared/media/uploadMedia';
import { useAttachments } from '@/shared/media/useAttachments';
import { keepUnsent } from '@/shared/state/actions';
import type { MediaItem } from '@/shared/types';
import { useUnsent } from '@/shared/useUnsent';
import { useAppDispatch } from '@/store/hooks';
import type { Outcome } from '@/store/serverOperation';

export type Comment = { text: string; medium?: MediaItem };
export type CommentDraft = ReturnType<typeof useCommentDraft>;

type Options = {
  /** Says what is commented: what could not be sent waits there. */
  key: string;
  send: (comment: Comment) => Promise<Outcome<unknown>>;
};

/**
 * A comment that is being written. It is gone from its box as soon as it is sent; if the service refuses it, or no answer
 * comes, the user is told, and it is back.
 */
export function useCommentDraft({ key, send }: Options) {
  const dispatch = useAppDispatch();
  const [text, setText] = useState('');
  const attachments = useAttachments([], { isSingle: true });

  useUnsent<Comment>(key, (unsent) => {
    // Before what has been typed since.
    setText((typed) => [unsent.text, typed].filter(Boolean).join(' '));
    if (unsent.medium && !attachments.media.length) attachments.add(unsent.medium);
  });

  const submit = async (comment: Comment) => {
    const outcome = await send(comment);
    if (outcome.status !== 'failed') return;
    dispatch(keepUnsent({ key, values: comment }));
    void showAlert('Error', outcome.text);
  };

  const handleSend = async () => {
    if (!text && !attachments.media.length && !attachments.isUploading) {
      void showAlert('Reply Failed', 'Please add text or media to reply');
      return;
    }
    const arriving = attachments.settled();
    setText('');
    attachments.clear();
    Keyboard.dismiss();
    const media = await arriving;
    if (media) await submit({ text, medium: media[0] });
    else dispatch(keepUnsent({ key, values: { text } }));
  };

  /** Goes alone; what was typed is dropped. */
  const handleGif = async (url: string) => {
    setText('');
    Keyboard.dismiss();
    const outcome = await dispatch(registerGif(url));
    if (outcome.status === 'done') await submit({ text: '', medium: outcome.result });
    if (outcome.status === 'failed') void showAlert('Error', outcome.text);
  };

  return { text, setText, attachments, handleSend, handleGif };
}
