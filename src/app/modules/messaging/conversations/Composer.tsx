import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { CommentBar } from '@/shared/comments/CommentBar';
import { showAlert } from '@/shared/feedback/alerts';
import { registerGif } from '@/shared/media/uploadMedia';
import { useAttachments } from '@/shared/media/useAttachments';
import { keepUnsent } from '@/shared/state/actions';
import { CheckBox } from '@/shared/ui/CheckBox';
import { useUnsent } from '@/shared/useUnsent';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import type { Conversation } from '../types';
import type { Copies } from './conversationsActions';
import { type Draft, draftKey } from './draft';
import { sendMessage } from './sendMessage';
import { useTypingSignal } from './useTypingSignal';

const none: Copies = { isSMSChecked: false, isEmailChecked: false };

/** Where a message is written. The box empties at once; what is left in it waits for the next visit. */
export function Composer({ conversation }: { conversation: Conversation }) {
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const [text, setText] = useState('');
  const [copies, setCopies] = useState(none);
  const attachments = useAttachments([], { isSingle: true });
  const signalTyping = useTypingSignal(conversation);

  const isEmpty = !text && !attachments.media.length && !attachments.isUploading;

  useUnsent<Draft>(draftKey(conversation.id), isEmpty, ({ text: unsent, medium, ...ways }) => {
    setText(unsent);
    if (medium) attachments.add(medium);
    setCopies({ ...none, ...ways });
  });
  const keep = useEffectEvent(() => {
    const [medium] = attachments.media;
    if (!isEmpty) dispatch(keepUnsent({ key: draftKey(conversation.id), values: { text, medium, ...copies } }));
  });
  useEffect(() => () => keep(), []);

  const handleSend = () => {
    const hasMedium = attachments.media.length > 0 || attachments.isUploading;
    if (!text.trim() && !hasMedium) return;
    const arriving = hasMedium ? attachments.settled().then((media) => media?.[0] ?? false) : undefined;
    void dispatch(sendMessage(conversation, { text, ...copies }, arriving));
    setText('');
    setCopies(none);
    attachments.clear();
  };

  const handleGif = (url: string) => {
    const register = async () => {
      const outcome = await dispatch(registerGif(url));
      if (outcome.status === 'done') return outcome.result;
      if (outcome.status === 'failed') void showAlert('Sending Message Failed', outcome.text);
      return false;
    };
    void dispatch(sendMessage(conversation, { text: '' }, register()));
  };

  const draft = {
    text,
    setText: (typed: string) => {
      signalTyping();
      setText(typed);
    },
    attachments,
    handleSend,
    handleGif,
  };
  return (
    <CommentBar
      autoFocus
      below={
        admin ? (
          <View style={styles.copies}>
            <CheckBox
              isChecked={copies.isSMSChecked}
              label="Send as (SMS)"
              onChange={(isSMSChecked) => setCopies({ ...copies, isSMSChecked })}
            />
            <CheckBox
              isChecked={copies.isEmailChecked}
              label="Send as Email"
              onChange={(isEmailChecked) => setCopies({ ...copies, isEmailChecked })}
            />
          </View>
        ) : null
      }
      draft={draft}
      label="Message"
    />
  );
}

const styles = StyleSheet.create({
  copies: { flexDirection: 'row', gap: 20, justifyContent: 'flex-end', paddingHorizontal: 16 },
});
