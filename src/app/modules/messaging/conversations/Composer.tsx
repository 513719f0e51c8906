import { StyleSheet, View } from 'react-native';

import { CommentBar } from '@/shared/comments/CommentBar';
import { useDraft } from '@/shared/drafts/useDraft';
import { useAttachments } from '@/shared/media/useAttachments';
import { useOnLeave } from '@/shared/navigation/useOnLeave';
import { CheckBox } from '@/shared/ui/fields/CheckBox';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import type { Conversation } from '../types';
import { draftKeyOf, newGif, nothingWritten } from './draft';
import { messageSender, sendMessage } from './sendMessage';
import { useTypingSignal } from './useTypingSignal';

/** The box to write messages. It empties at once when sending, and keeps unsent text for the next visit. */
export function Composer({ conversation }: { conversation: Conversation }) {
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const form = useDraft(draftKeyOf(conversation.id), nothingWritten, messageSender(conversation));
  const { values, write, send } = form;
  const attachments = useAttachments(values.media, write, { isSingle: true });
  const signalTyping = useTypingSignal(conversation);
  // Ticks alone are nothing to keep: the next message may be another one.
  useOnLeave(() => {
    const { text, media } = form.newest();
    if (!text.trim() && !media.length) form.discard();
  });

  const handleSend = () => {
    const uploads = attachments.handOver();
    if (!values.text.trim() && !values.media.length && !uploads) return;
    void send({ uploads });
  };

  const handleGif = (url: string) => dispatch(sendMessage(conversation, { media: [newGif(url)] }));

  const draft = {
    text: values.text,
    setText: (text: string) => {
      signalTyping();
      write({ text });
    },
    attachments,
    handleSend,
    handleGif,
    keepsKeyboard: true,
  };
  return (
    <CommentBar
      autoFocus
      below={
        admin ? (
          <View style={styles.copies}>
            <CheckBox
              isChecked={values.isSMSChecked}
              label="Send as (SMS)"
              onChange={(isSMSChecked) => write({ isSMSChecked })}
            />
            <CheckBox
              isChecked={values.isEmailChecked}
              label="Send as Email"
              onChange={(isEmailChecked) => write({ isEmailChecked })}
            />
          </View>
        ) : null
      }
      draft={draft}
      hidesSend
      label="Message"
    />
  );
}

const styles = StyleSheet.create({
  copies: { flexDirection: 'row', gap: 20, justifyContent: 'flex-end', paddingHorizontal: 16 },
});
