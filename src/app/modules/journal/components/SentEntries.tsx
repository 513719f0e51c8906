import { View } from 'react-native';

import { readAs } from '@/platform/schema';
import { useSent } from '@/shared/drafts/useDraft';
import { themed } from '@/shared/theme/Theme';
import { useCurrentUser } from '@/store/hooks';

import type { EntryPage } from '../actions';
import { draftKeyOf, type EntryValues } from '../entryValues';
import { JournalEntryRecord } from '../types';
import { EntryContent } from './EntryContent';

/** New entries whose form has closed before their answer. They stand above those that have arrived. */
export function SentEntries({ page }: { page: EntryPage }) {
  const styles = useStyles();
  const { first, last, pic, userSkin } = useCurrentUser();
  const writer = {
    createdByUserName: `${first} ${last}`,
    createdByUserFirstName: first,
    createdByUserLastName: last,
    createdByUserPic: pic,
    createdByUserGradientColors: userSkin?.gradientColors,
  };
  const sent = useSent<EntryValues>(draftKeyOf({ page })).map(({ id, values }) => {
    const entry = readAs(JournalEntryRecord, { ...writer, ...values, id: 0, createdAt: 'Sending…' });
    return entry ? (
      <View key={id} style={styles.card}>
        <EntryContent entry={entry} withoutLinks />
      </View>
    ) : null;
  });
  return <View aria-live="polite">{sent.reverse()}</View>;
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  card: { backgroundColor: isDarkMode ? colors.card : colors.page, marginBottom: 20, opacity: 0.5 },
}));
