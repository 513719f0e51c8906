import { View } from 'react-native';

import { setOptOutModalOpen } from '@/modules/workouts';
import { radius, textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch } from '@/store/hooks';

import { useEntry } from '../useEntry';

/** What can be done with the item besides entering it. Offline they stay in place: what lies below must not move. */
export function ActionButtons() {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { item } = useEntry();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  if (!item.optOutEnabled) return null;
  return (
    <View style={styles.row}>
      <Pressable
        isDisabled={offlineOrOfflineModeOn}
        onPress={() => dispatch(setOptOutModalOpen(true))}
        style={styles.button}
      >
        <GlyphIcon name="opt-out" size={20} color={colors.red} />
        <Text style={styles.title}>Opt Out</Text>
      </Pressable>
    </View>
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  row: { flexDirection: 'row', gap: 8, justifyContent: 'center', paddingHorizontal: 16 },
  button: {
    alignItems: 'center',
    backgroundColor: isDarkMode ? colors.control : colors.card,
    borderColor: colors.control,
    borderRadius: radius.control,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 8,
    height: 50,
    justifyContent: 'center',
    width: '32%',
  },
  title: { fontSize: textSize.caption, fontWeight: '800', letterSpacing: 0.8, textTransform: 'uppercase' },
}));
