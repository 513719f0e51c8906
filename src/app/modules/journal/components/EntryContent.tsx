import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { useProgress } from '@/shared/drafts/deleting';
import { useSentChanges } from '@/shared/drafts/useDraft';
import { MediaStrip } from '@/shared/media/MediaStrip';
import { RichText } from '@/shared/text/RichText';
import { readMentions } from '@/shared/text/readMentions';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Avatar } from '@/shared/ui/Avatar';
import { IconButton } from '@/shared/ui/IconButton';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import { setEntryForm } from '../actions';
import { draftKeyOf, valuesOf } from '../entryValues';
import type { JournalEntryRecord } from '../types';

/** "leg day recap" is shown as "Leg Day Recap". */
const titleCase = (title?: string | null) =>
  (title ?? '').replace(/(^| )(\S)/g, (_, blank, first) => blank + first.toUpperCase());

type Props = {
  entry: JournalEntryRecord;
  /** Shows links as plain text, where they can't be opened. */
  withoutLinks?: boolean;
  children?: ReactNode;
};

/** An entry, in the list and on its own page. A note by somebody else has a coloured band. */
export function EntryContent({ entry: held, withoutLinks = false, children }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { width } = useFrameSize();
  const dispatch = useAppDispatch();
  const { id: userId } = useCurrentUser();
  const draftKey = draftKeyOf({ entry: held });
  const { isLeaving, underWay } = useProgress(draftKey);
  const entry = { ...held, ...useSentChanges(draftKey, valuesOf(held)) };
  const { createdByUserFirstName: first, createdByUserLastName: last, createdByUserGradientColors } = entry;
  const [start = '#08b7fb', end = '#d65cd1'] = createdByUserGradientColors;
  return (
    <View style={underWay && styles.pale}>
      {entry.userId === entry.createdByUserId ? null : (
        <LinearGradient colors={[start, end]} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={styles.band} />
      )}
      <View style={styles.content}>
        <View style={styles.head}>
          <View style={styles.headings}>
            <Text color={colors.quiet} fontWeight="600" size="large">
              {underWay ?? entry.createdAt}
            </Text>
            <Text fontWeight="600" role="heading" size="large">
              {titleCase(entry.title)}
            </Text>
          </View>
          {entry.createdByUserId === userId && !isLeaving ? (
            <IconButton
              color={colors.hint}
              glyph="pencil"
              label="Edit entry"
              onPress={() => dispatch(setEntryForm({ entry: held }))}
              style={styles.edit}
            />
          ) : null}
        </View>
        {withoutLinks ? (
          <Text size="title">{readMentions(entry.body)}</Text>
        ) : entry.body ? (
          <RichText size="title" text={entry.body} />
        ) : null}
        <View style={styles.writer}>
          <Text color={colors.quiet} fontSize={13} fontWeight="700" numberOfLines={1}>
            {entry.createdByUserName}
          </Text>
          <Avatar
            border
            borderSize={3}
            data={{ first, last, gradientColors: createdByUserGradientColors }}
            size={30}
            source={{ uri: entry.createdByUserPic }}
          />
        </View>
        {entry.media.length ? (
          <View style={styles.media}>
            <Text fontWeight="700" size="caption">
              MEDIA
            </Text>
            <MediaStrip
              captionOf={({ title, type }) => title || type}
              media={entry.media}
              tileWidth={Math.round(width * 0.36)}
            />
          </View>
        ) : null}
        {children}
      </View>
    </View>
  );
}

const useStyles = themed(() => ({
  pale: { opacity: 0.5 },
  band: { height: 5 },
  content: { gap: 8, padding: 16 },
  head: { flexDirection: 'row' },
  headings: { flex: 1, gap: 4 },
  edit: { alignItems: 'flex-end' },
  writer: { alignItems: 'center', flexDirection: 'row', gap: 8, justifyContent: 'flex-end' },
  // The pictures go on to the page's edge.
  media: { gap: 8, marginRight: -16 },
}));
