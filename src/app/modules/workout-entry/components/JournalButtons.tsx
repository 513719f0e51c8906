import { useState } from 'react';
import { View } from 'react-native';

import { setEntryForm } from '@/modules/journal';
import { PickMenu } from '@/shared/media/PickMenu';
import type { PickedMedia } from '@/shared/media/pickMedia';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch } from '@/store/hooks';

import type { Entry } from '../entry';
import { journalSubject } from '../journalLink';
import { MediaEntry } from '../sheets/MediaEntry';
import { useEntry } from '../useEntry';
import { ActionButton, ActionLook, actionWidth } from './ActionButton';

/** What was noted for the item: words, and photos and videos. */
export function JournalButtons() {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { entry, item } = useEntry();
  const [note] = item.journalEntries ?? [];
  const count = note?.media.length ?? 0;
  const openForm = () =>
    dispatch((_, getState) => {
      dispatch(setEntryForm(note ? { entry: note, isOfItem: true } : journalSubject(entry)(getState())));
    });
  return (
    <>
      <ActionButton colour="#FFCB47" glyph="journal" onPress={openForm} title="Journal">
        {count ? (
          <View style={styles.badge}>
            <GlyphIcon color="white" name="video" size={14} />
            <Text color="white" fontWeight="600" size="caption">
              {count}
            </Text>
          </View>
        ) : null}
      </ActionButton>
      <MediaButton colour={colors.lightBlue} />
    </>
  );
}

/** The photo or video goes to the item for which it was picked. */
function MediaButton({ colour }: { colour: string }) {
  const { entry } = useEntry();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const [opened, setOpened] = useState<{ picked: PickedMedia; entry: Entry }>();
  const [isOpen, setOpen] = useState(false);
  const open = (picked: PickedMedia) => {
    setOpened({ picked, entry });
    setOpen(true);
  };
  return (
    <>
      <PickMenu isDisabled={offlineOrOfflineModeOn} label="Add photo or video" onPicked={open} style={actionWidth}>
        <ActionLook colour={colour} glyph="video-add" title="Media" />
      </PickMenu>
      {opened ? <MediaEntry {...opened} isOpen={isOpen} onDismiss={() => setOpen(false)} /> : null}
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  badge: {
    alignItems: 'center',
    backgroundColor: colors.lightBlue,
    borderRadius: radius.round,
    flexDirection: 'row',
    gap: 4,
    height: 20,
    justifyContent: 'center',
    position: 'absolute',
    right: -4,
    top: -8,
    width: 40,
  },
}));
