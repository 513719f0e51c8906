import { StyleSheet, View } from 'react-native';

import { setOptOutModalOpen } from '@/modules/workouts';
import { useTheme } from '@/shared/theme/Theme';
import { useAppDispatch } from '@/store/hooks';

import { useOpenItem } from '../useOpenItem';
import { ActionButton } from './ActionButton';
import { JournalButtons } from './JournalButtons';

/** The actions on an item besides entering it. Offline they stay in place, so that what is below doesn't move. */
export function ActionButtons() {
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { item } = useOpenItem();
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
