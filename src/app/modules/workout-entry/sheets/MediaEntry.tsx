import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, ScrollView, View } from 'react-native';

import { createJournalEntry, updateJournalEntry } from '@/modules/journal';
import { useFrameSize } from '@/platform/frame';
import { telling } from '@/shared/feedback/telling';
import { MediaStrip } from '@/shared/media/MediaStrip';
import type { PickedMedia } from '@/shared/media/pickMedia';
import { updateMediaItemTitle, uploadMedia } from '@/shared/media/uploadMedia';
import { themed, useTheme } from '@/shared/theme/Theme';
import type { MediaItem } from '@/shared/types';
import { AppBottomSheet } from '@/shared/ui/AppBottomSheet';
import { Button } from '@/shared/ui/Button';
import { SheetTextInput } from '@/shared/ui/SheetTextInput';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useIsMounted } from '@/shared/useIsMounted';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';
import type { AppThunk, Outcome } from '@/store/serverOperation';

import type { Entry } from '../entry';
import { journalSubject } from '../journalLink';

type Opened = { picked: PickedMedia; entry: Entry };
type Props = Opened & { isOpen: boolean; onDismiss: () => void };

/** Adds a photo or video that has just been picked to the journal entry of the item. */
export const MediaEntry = ({ isOpen, onDismiss, ...opened }: Props) => (
  <AppBottomSheet
    isOpen={isOpen}
    label="Workout Media"
    onDismiss={onDismiss}
    renderContent={() => <MediaEntryContent key={opened.picked.filePath} {...opened} onDone={onDismiss} />}
    snapPoints={[550]}
  />
);

function MediaEntryContent({ picked, entry, onDone }: Opened & { onDone: () => void }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { width } = useFrameSize();
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const [medium, setMedium] = useState<MediaItem>();
  const [caption, setCaption] = useState('');
  const { isRunning, run } = useOneAtATime();
  const isMounted = useIsMounted();

  // What was filmed in the app is nowhere else on the phone: it can be sent again.
  const [hasFailed, setFailed] = useState(false);
  const upload = async () => {
    setFailed(false);
    const uploaded = await dispatch(uploadMedia(picked));
    if (!isMounted.current) return;
    if (uploaded) setMedium(uploaded);
    else setFailed(true);
  };
  const start = useEffectEvent(upload);
  useEffect(() => void start(), []);

  const save = async ({ id }: MediaItem) => {
    const { status } = await dispatch(telling(addToJournal(entry, id, caption)));
    if (status !== 'failed' && isMounted.current) onDone();
  };

  return (
    <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      <TitleText fontSize={28} fontWeight="600">
        Workout Media
      </TitleText>
      {medium ? (
        <>
          <MediaStrip media={[medium]} tileHeight={100} tileWidth={Math.round(width / 2)} />
          <Text fontWeight="700">Caption</Text>
          <SheetTextInput
            aria-label="Caption"
            onChangeText={setCaption}
            placeholder="Add a caption (optional)"
            value={caption}
          />
          <View style={styles.buttons}>
            <Button label="Cancel" look="plain" onPress={onDone} style={styles.button} />
            <Button
              isLoading={isRunning}
              label="Add To Journal"
              onPress={() => void run(() => save(medium))}
              style={styles.button}
            />
          </View>
        </>
      ) : hasFailed ? (
        <View style={styles.buttons}>
          <Button label="Cancel" look="plain" onPress={onDone} style={styles.button} />
          <Button label="Try Again" onPress={() => void upload()} style={styles.button} />
        </View>
      ) : (
        <>
          <Text fontWeight="500">
            {`Uploading media...please wait until upload has finished to confirm adding media to ${admin ? "athlete's" : 'your'} journal`}
          </Text>
          <ActivityIndicator color={colors.text} size="large" />
        </>
      )}
    </ScrollView>
  );
}

/** An item has one entry, which its athlete and the coaches share. */
const addToJournal =
  (entry: Entry, mediumId: number, caption: string): AppThunk<Promise<Outcome<unknown>>> =>
  async (dispatch, getState) => {
    // First: the entry comes back with the medium as it is by then.
    const named = caption ? await dispatch(updateMediaItemTitle(mediumId, caption)) : undefined;
    if (named?.status === 'failed') return named;
    const [note] = entry.item.journalEntries ?? [];
    if (note) return dispatch(updateJournalEntry(note, {}, { added: [mediumId], removed: [] }));
    const { page, title, link } = journalSubject(entry)(getState());
    return dispatch(createJournalEntry(page, { title, body: '', media: [mediumId], ...link }));
  };

const useStyles = themed(() => ({
  content: { gap: 16, paddingBottom: 16, paddingHorizontal: 16 },
  buttons: { flexDirection: 'row', gap: 8, paddingTop: 16 },
  button: { flex: 1 },
}));
