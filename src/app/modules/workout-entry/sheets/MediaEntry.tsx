import { useState } from 'react';
import { ActivityIndicator, ScrollView, View } from 'react-native';

import { createJournalEntry, updateJournalEntry } from '@/modules/journal';
import { fetchItem } from '@/modules/workouts';
import { useFrameSize } from '@/platform/frame';
import { afterAutocorrect } from '@/shared/afterAutocorrect';
import { useChange } from '@/shared/drafts/useDraft';
import { showAlert } from '@/shared/feedback/alerts';
import { MediaStrip } from '@/shared/media/MediaStrip';
import { updateMediaItemTitle } from '@/shared/media/uploadMedia';
import { type Attachment, useAttachments } from '@/shared/media/useAttachments';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { SheetTextInput } from '@/shared/ui/fields/SheetTextInput';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { create } from '@/store/creation';
import { useCurrentUser } from '@/store/hooks';
import { isUnknown } from '@/store/serverFailure';
import type { Operation } from '@/store/serverOperation';

import { journalSubject } from '../journalLink';
import type { OpenItem } from '../openItem';

type ItemMedium = { media: Attachment[]; caption: string };
const NOTHING: ItemMedium = { media: [], caption: '' };

/** The photo or video that was picked for an item. It is kept until it is in the journal, or discarded. */
export function usePickedMedium(openItem: OpenItem) {
  // A change: it shows also while it is on its way into the item's entry.
  const { values, entered, ...form } = useChange(`medium of item ${openItem.id}`, NOTHING, {
    name: 'Your photo or video',
    change: ({ media = [], caption = '' }) => addToJournal(openItem, media.at(-1)?.id ?? 0, caption),
  });
  const attachments = useAttachments(values.media, form.write, { isSingle: true });
  const medium = values.media.at(-1);
  return { ...form, attachments, caption: values.caption, medium, isSaving: medium !== undefined && !entered };
}

type Props = { picked: ReturnType<typeof usePickedMedium>; isOpen: boolean; onDismiss: () => void };

/** Adds the picked photo or video to the item's journal entry. */
export function MediaEntry({ isOpen, onDismiss, picked }: Props) {
  // What the sheet shows until it has closed.
  const [medium, setMedium] = useState(picked.medium);
  if (picked.medium && picked.medium !== medium) setMedium(picked.medium);
  return (
    <AppBottomSheet
      isOpen={isOpen && picked.medium !== undefined}
      label="Workout Media"
      onDismiss={onDismiss}
      renderContent={() => (medium ? <MediaEntryContent medium={medium} picked={picked} /> : null)}
      snapPoints={[550]}
    />
  );
}

function MediaEntryContent({ picked, medium }: Pick<Props, 'picked'> & { medium: Attachment }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { width } = useFrameSize();
  const { admin } = useCurrentUser();
  const { attachments, caption, discard, isSaving, send, write } = picked;
  const cancel = (
    <Button
      isDisabled={isSaving}
      label="Cancel"
      look="plain"
      onPress={() => afterAutocorrect(discard)}
      style={styles.button}
    />
  );

  return (
    <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      <TitleText fontSize={28} fontWeight="600">
        Workout Media
      </TitleText>
      {!medium.picked ? (
        <>
          <MediaStrip media={[medium]} tileHeight={100} tileWidth={Math.round(width / 2)} />
          <Text fontWeight="700">Caption</Text>
          <SheetTextInput
            aria-label="Caption"
            onChangeText={(text) => write({ caption: text })}
            placeholder="Add a caption (optional)"
            readOnly={isSaving}
            value={caption}
          />
          <View style={styles.buttons}>
            {cancel}
            <Button
              isLoading={isSaving}
              label="Add To Journal"
              onPress={() => afterAutocorrect(() => void send())}
              style={styles.button}
            />
          </View>
        </>
      ) : attachments.isUploading ? (
        <>
          <Text fontWeight="500">
            {`Uploading media...please wait until upload has finished to confirm adding media to ${admin ? "athlete's" : 'your'} journal`}
          </Text>
          <ActivityIndicator color={colors.text} size="large" />
          <View style={styles.buttons}>{cancel}</View>
        </>
      ) : (
        <>
          <Text>{`The ${medium.type === 'VIDEO' ? 'video' : 'photo'} could not be uploaded.`}</Text>
          <View style={styles.buttons}>
            {cancel}
            <Button label="Try Again" onPress={() => void attachments.handOver()} style={styles.button} />
          </View>
        </>
      )}
    </ScrollView>
  );
}

/**
 * Athlete and coaches share an item's only entry. One of them may have just created it, as may an earlier try whose
 * answer got lost.
 */
const addMedium =
  (openItem: OpenItem, mediumId: number): Operation =>
  async (dispatch, getState) => {
    const newest = await dispatch(fetchItem(openItem.address));
    if (newest.status !== 'done') return newest;
    const [note] = newest.result?.journalEntries ?? [];
    if (note) return dispatch(updateJournalEntry(note, {}, { added: [mediumId], removed: [] }));
    const { page, title, link } = journalSubject(openItem)(getState());
    return dispatch(create(createJournalEntry(page, { title, body: '', media: [mediumId], ...link })));
  };

const addToJournal =
  (openItem: OpenItem, mediumId: number, caption: string): Operation =>
  async (dispatch) => {
    // First, as the entry comes back with the medium as it is by then.
    const named = caption ? await dispatch(updateMediaItemTitle(mediumId, caption)) : undefined;
    // A refused caption holds back no photo. Else both are tried again.
    if (named?.status === 'failed' && isUnknown(named.failure)) return named;
    const added = await dispatch(addMedium(openItem, mediumId));
    if (added.status === 'done' && named?.status === 'failed') {
      void showAlert('The caption could not be saved', named.text);
    }
    return added;
  };

const useStyles = themed(() => ({
  content: { gap: 16, paddingBottom: 16, paddingHorizontal: 16 },
  buttons: { flexDirection: 'row', gap: 8, paddingTop: 16 },
  button: { flex: 1 },
}));
