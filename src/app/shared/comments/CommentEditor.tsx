import { type ReactNode, type Ref, useState } from 'react';
import { TextInput, View } from 'react-native';

import { afterAutocorrect } from '@/shared/afterAutocorrect';
import { showAlert } from '@/shared/feedback/alerts';
import { AttachButton } from '@/shared/media/AttachButton';
import type { Attachments } from '@/shared/media/useAttachments';
import { textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { useTimezoneDate } from '@/shared/time/useTimezoneDate';
import { caretBehind } from '@/shared/ui/fields/caretBehind';
import { fontFace } from '@/shared/ui/fonts';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { SaveButton } from '@/shared/ui/SaveButton';
import { Text } from '@/shared/ui/Text';
import { UserAvatar } from '@/shared/ui/UserAvatar';
import { useBottomInset } from '@/shared/ui/useBottomInset';
import { useCurrentUser } from '@/store/hooks';

type Props = {
  text: string;
  onChangeText: (text: string) => void;
  attachments: Attachments;
  /** `uploads`: the media, some of them still on their way. */
  onSave: (uploads: ReturnType<Attachments['handOver']>) => void;
  placeholder?: string;
  /** Title and message of the alert when there is nothing to save. */
  whenEmpty?: [title: string, message?: string];
  /** Below the text. */
  children?: ReactNode;
  /** Before and behind the button for photos. */
  firstTools?: ReactNode;
  tools?: ReactNode;
  ref?: Ref<TextInput>;
};

/** A whole page to write on, with at most one photo or video. */
export function CommentEditor({
  text,
  onChangeText,
  attachments,
  onSave,
  placeholder,
  whenEmpty = ['Please enter text or select an image'],
  children,
  firstTools,
  tools,
  ref,
}: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const bottom = useBottomInset();
  const { dateCreatorMDY } = useTimezoneDate();
  const user = useCurrentUser();
  const isEmpty = !text && !attachments.media.length && !attachments.isUploading;
  const [caret] = useState(() => caretBehind(text));
  const save = () => {
    if (isEmpty) return void showAlert(...whenEmpty);
    onSave(attachments.handOver());
  };

  return (
    <PLKeyboardAvoidingView style={styles.page}>
      <View style={styles.head}>
        <UserAvatar borderSize={3} size={30} user={user} />
        <Text>{dateCreatorMDY()}</Text>
      </View>
      <TextInput
        {...caret}
        allowFontScaling={false}
        aria-label="Text"
        autoFocus
        multiline
        onChangeText={onChangeText}
        placeholder={placeholder}
        placeholderTextColor={colors.quiet}
        ref={ref}
        style={styles.input}
        value={text}
      />
      {children}
      <View style={[styles.foot, { paddingBottom: Math.max(bottom, 8) }]}>
        {firstTools}
        <AttachButton attachments={attachments} size={45} />
        <View style={styles.tools}>{tools}</View>
        <SaveButton isDisabled={attachments.isPicking} onPress={() => afterAutocorrect(save)} />
      </View>
    </PLKeyboardAvoidingView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  head: { alignItems: 'center', flexDirection: 'row', gap: 12, height: 50, paddingHorizontal: 16 },
  input: {
    ...fontFace(),
    color: colors.text,
    flex: 1,
    fontSize: textSize.heading,
    outlineStyle: 'solid',
    outlineWidth: 0,
    paddingHorizontal: 16,
    paddingVertical: 8,
    textAlignVertical: 'top',
  },
  foot: { alignItems: 'center', flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingTop: 8 },
  tools: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 8 },
}));
