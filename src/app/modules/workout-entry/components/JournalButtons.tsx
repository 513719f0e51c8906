import { useState } from 'react';
import { View } from 'react-native';

import { openItemEntry } from '@/modules/journal';
import { PickMenu } from '@/shared/media/PickMenu';
import type { PickedMedia } from '@/shared/media/pickMedia';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch } from '@/store/hooks';

import { journalSubject } from '../journalLink';
import { MediaEntry, usePickedMedium } from '../sheets/MediaEntry';
import { useOpenItem } from '../useOpenItem';
import { ActionButton, ActionLook, actionWidth } from './ActionButton';

/** Buttons for the item's journal entry: its text, and its photos and videos. */
export function JournalButtons() {
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { openItem, item } = useOpenItem();
  const [note] = item.journalEntries ?? [];
  const openForm = () => dispatch((_, getState) => dispatch(openItemEntry(journalSubject(openItem)(getState()), note)));
  return (
    <>
      <ActionButton colour="#FFCB47" glyph="journal" onPress={openForm} title="Journal">
        <MediaCount count={note?.media.length} />
      </ActionButton>
      <MediaButton colour={colors.lightBlue} />
    </>
  );
}

function MediaCount({ count }: { count: number | undefined }) {
  const styles = useStyles();
  if (!count) return null;
  return (
    <View style={styles.badge}>
      <GlyphIcon color="white" name="video" size={14} />
      <Text color="white" fontWeight="600" size="caption">
        {count}
      </Text>
    </View>
  );
}

/** Asks for a photo or video, or opens the one that has yet to be added. */
function MediaButton({ colour }: { colour: string }) {
  const { openItem } = useOpenItem();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const picked = usePickedMedium(openItem);
  const [isOpen, setOpen] = useState(false);
  const look = { colour, glyph: 'video-add', title: 'Media' } as const;
  const pick = (medium: PickedMedia) => {
    picked.attachments.pick(medium);
    setOpen(true);
  };
  return (
    <>
      {picked.medium ? (
        <ActionButton {...look} onPress={() => setOpen(true)}>
          <MediaCount count={1} />
        </ActionButton>
      ) : (
        <PickMenu isDisabled={offlineOrOfflineModeOn} label="Add photo or video" onPicked={pick} style={actionWidth}>
          <ActionLook {...look} />
        </PickMenu>
      )}
      {picked.medium || isOpen ? <MediaEntry isOpen={isOpen} onDismiss={() => setOpen(false)} picked={picked} /> : null}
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
