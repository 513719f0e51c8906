import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, StyleSheet, View } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { importedIntegrations } from '../../importedData/importedData';

const open = () => openPage('ImportedIntegrations');

/** A part of a session's summary: the way to what other systems measured that day. */
export function ImportedDataSection() {
  const styles = useStyles();
  const hasData = useAppSelector((state) => Boolean(importedIntegrations(state)?.length));
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <GlyphIcon name="download" size={24} />
        <Text fontSize={18} fontWeight="700" role="heading">
          Imported Data
        </Text>
      </View>
      {hasData ? (
        <Pressable onPress={open} role="button" style={({ pressed }) => [styles.button, pressed && styles.pressed]}>
          <LinearGradient
            colors={['#36D1DC', '#5B86E5']}
            end={{ x: 1, y: 0 }}
            start={{ x: 0, y: 0 }}
            style={StyleSheet.absoluteFill}
          />
          <Text color="white" fontWeight="700">
            View Imported Data
          </Text>
          <GlyphIcon color="white" name="right-arrow" size={18} />
        </Pressable>
      ) : (
        <View style={styles.nothing}>
          <Text fontWeight="700">No Imported Data for this session.</Text>
        </View>
      )}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  section: { gap: 12 },
  heading: { alignItems: 'center', flexDirection: 'row', gap: 8, paddingTop: 12 },
  button: {
    alignItems: 'center',
    borderRadius: 16,
    flexDirection: 'row',
    height: 60,
    justifyContent: 'space-between',
    outlineColor: colors.focus[0],
    overflow: 'hidden',
    paddingHorizontal: 20,
  },
  pressed: { opacity: 0.8 },
  nothing: {
    alignItems: 'center',
    backgroundColor: colors.background[0],
    borderRadius: 16,
    height: 60,
    justifyContent: 'center',
  },
}));
