import { StyleSheet, View } from 'react-native';

import { setOptOutModalOpen } from '@/modules/workouts';
import { useTheme } from '@/shared/theme/Theme';
import { useAppDispatch } from '@/store/hooks';

import { useEntry } from '../useEntry';
import { ActionButton } from './ActionButton';
import { JournalButtons } from './JournalButtons';

/** What can be done with the item besides entering it. Offline they stay in place: what lies below must not move. */
export function ActionButtons() {
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { item } = useEntry();
  if (!item.optOutEnabled && !item.journalEntriesEnabled) return null;
  return (
    <View style={styles.row}>
      {item.optOutEnabled ? (
        <ActionButton
          colour={colors.red}
          glyph="opt-out"
          onPress={() => dispatch(setOptOutModalOpen(true))}
          title="Opt Out"
        />
      ) : null}
      {item.journalEntriesEnabled ? <JournalButtons /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, justifyContent: 'center', paddingHorizontal: 16 },
});
