import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { afterAutocorrect } from '@/shared/afterAutocorrect';
import { useDraftFields, type useOpenForm } from '@/shared/drafts/useOpenForm';
import { confirm } from '@/shared/feedback/alerts';
import { AttachButton } from '@/shared/media/AttachButton';
import { MediaStrip } from '@/shared/media/MediaStrip';
import { type Attachments, useAttachments } from '@/shared/media/useAttachments';
import { themed } from '@/shared/theme/Theme';
import type { MediaItem } from '@/shared/types';
import { FormTextInput } from '@/shared/ui/fields/FormTextInput';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { LiveText } from '@/shared/ui/reader/LiveText';
import { SaveButton } from '@/shared/ui/SaveButton';
import { Text } from '@/shared/ui/Text';
import { UserAvatar } from '@/shared/ui/UserAvatar';
import { useCurrentUser } from '@/store/hooks';

import type { EntryValues } from '../entryValues';

/** An untouched title may be missing: the service then names the entry. */
const titleRules = {
  validate: (title: unknown) => {
    if (typeof title !== 'string') return true;
    if (title.length < 2) return '*The title must have at least 2 characters';
    return title.length <= 100 || "*The title can't be longer than 100 characters";
  },
};

/** Below this height, as on small phones with the keyboard open, the photos would take the text's room. */
const LOW = 410;

const NOTHING_TO_SAVE = 'Please write something, or add a photo or video.';

type Props = {
  form: ReturnType<typeof useOpenForm<EntryValues>>;
  date: string;
  bodyPlaceholder: string;
  onSave: (uploads: ReturnType<Attachments['handOver']>) => void;
  /** Below the text: who may read the entry. */
  children?: ReactNode;
  /** Stands to the right of the writer. */
  tool?: ReactNode;
};

/** The fields of both entry forms. */
export function EntryFields({ form, date, bodyPlaceholder, onSave, ...rest }: Props) {
  const styles = useStyles();
  const { width } = useFrameSize();
  const user = useCurrentUser();
  const { values, write, isSending, failure } = form;
  const { control, handleSubmit } = useDraftFields(form);
  const attachments = useAttachments(values.media, write);
  const { media, remove } = attachments;
  const [isLow, setLow] = useState(false);
  // "Save" lies where the button was that has opened the form: a second tap would save an empty entry.
  const isEmpty = !values.title && !values.body.trim() && !media.length;
  const [isSavedEmpty, setSavedEmpty] = useState(false);
  const save = () => {
    setSavedEmpty(isEmpty);
    if (!isEmpty) onSave(attachments.handOver());
  };

  const askAndRemove = async ({ id, type }: MediaItem) => {
    const title = type === 'VIDEO' ? 'Delete Video?' : 'Delete Image?';
    if (await confirm({ title, confirm: 'Delete', isDestructive: true })) remove(id);
  };
  return (
    <PLKeyboardAvoidingView style={[styles.page, isSending && styles.closed]}>
      <View onLayout={({ nativeEvent }) => setLow(nativeEvent.layout.height < LOW)} style={styles.page}>
        <View style={styles.writer}>
          <UserAvatar borderSize={3} size={40} user={user} />
          <Text style={styles.date}>{date}</Text>
          {rest.tool}
        </View>
        <FormTextInput
          control={control}
          name="title"
          placeholder="Title"
          readOnly={isSending}
          rules={titleRules}
          style={styles.title}
        />
        <FormTextInput
          control={control}
          inputStyle={styles.body}
          multiline
          name="body"
          placeholder={bodyPlaceholder}
          readOnly={isSending}
          style={styles.bodyField}
        />
        <LiveText size="small" style={styles.failure}>
          {isSavedEmpty && isEmpty ? NOTHING_TO_SAVE : failure}
        </LiveText>
        {media.length && !isLow ? (
          <View style={styles.media}>
            <MediaStrip
              isUploading={attachments.isUploading}
              media={media}
              onRemove={(medium) => void askAndRemove(medium)}
              tileHeight={72}
              tileWidth={Math.round(width * 0.26)}
            />
          </View>
        ) : null}
        <View style={styles.foot}>
          <AttachButton attachments={{ ...attachments, isUploading: false, media: [] }} size={45} />
          <View style={styles.privacy}>{rest.children}</View>
          <SaveButton
            isDisabled={attachments.isPicking}
            isSaving={isSending}
            onPress={() => afterAutocorrect(() => void handleSubmit(save)())}
          />
        </View>
      </View>
    </PLKeyboardAvoidingView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1 },
  closed: { pointerEvents: 'none' },
  writer: { alignItems: 'center', flexDirection: 'row', gap: 12, paddingHorizontal: 16 },
  date: { flex: 1 },
  title: { paddingHorizontal: 16, paddingTop: 16 },
  bodyField: { flex: 1, paddingHorizontal: 16 },
  body: { flex: 1 },
  failure: { color: colors.failure, lineHeight: 20, minHeight: 24, paddingHorizontal: 16 },
  media: { paddingBottom: 8, paddingLeft: 16 },
  foot: { alignItems: 'center', flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  privacy: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 8 },
}));
