import type { ReactNode, Ref } from 'react';
import { ActivityIndicator, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { showAlert } from '@/shared/feedback/alerts';
import { AttachButton } from '@/shared/media/AttachButton';
import type { Attachments } from '@/shared/media/useAttachments';
import { radius, textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Avatar } from '@/shared/ui/Avatar';
import { fontFace } from '@/shared/ui/fonts';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useTimezoneDate } from '@/shared/useTimezoneDate';
import { useCurrentUser } from '@/store/hooks';

import type { Comment } from './useCommentDraft';

type Props = {
  text: string;
  onChangeText: (text: string) => void;
  attachments: Attachments;
  /** Comes once an upload that still runs has arrived. */
  onSave: (comment: Comment) => void;
  /** Below the text. */
  children?: ReactNode;
  /** Beside the button for photos. */
  tools?: ReactNode;
  ref?: Ref<TextInput>;
};

/** A whole page to write on, with at most one photo or video. */
export function CommentEditor({ text, onChangeText, attachments, onSave, children, tools, ref }: Props) {
  const styles = useStyles();
  const { bottom } = useSafeAreaInsets();
  const { dateCreatorMDY } = useTimezoneDate();
  const { first, last, pic = '', userSkin } = useCurrentUser();
  const { isRunning: isWaiting, run } = useOneAtATime();

  const save = async () => {
    if (!text && !attachments.media.length && !attachments.isUploading) {
      void showAlert('Please enter text or select an image');
      return;
    }
    const media = await attachments.settled();
    if (media) onSave({ text, medium: media[0] });
  };

  return (
    <PLKeyboardAvoidingView style={styles.page}>
      <View style={styles.head}>
        <Avatar
          border
          borderSize={3}
          data={{ first, last, gradientColors: userSkin?.gradientColors }}
          size={30}
          source={{ uri: pic }}
        />
        <Text>{dateCreatorMDY()}</Text>
      </View>
      <TextInput
        allowFontScaling={false}
        aria-label="Text"
        autoFocus
        multiline
        onChangeText={onChangeText}
        ref={ref}
        style={styles.input}
        value={text}
      />
      {children}
      <View style={[styles.foot, { paddingBottom: Math.max(bottom, 8) }]}>
        <AttachButton attachments={attachments} size={45} />
        <View style={styles.tools}>{tools}</View>
        <Pressable aria-label="Save" isBusy={isWaiting} onPress={() => void run(save)}>
          <View style={styles.circle}>
            {isWaiting ? <ActivityIndicator color="white" /> : <GlyphIcon color="white" name="checkmark" size={20} />}
          </View>
        </Pressable>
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
    outlineWidth: 0,
    paddingHorizontal: 16,
    paddingVertical: 8,
    textAlignVertical: 'top',
  },
  foot: { alignItems: 'center', flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingTop: 8 },
  tools: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 8 },
  circle: {
    alignItems: 'center',
    backgroundColor: colors.green,
    borderRadius: radius.round,
    height: 45,
    justifyContent: 'center',
    width: 45,
  },
}));
