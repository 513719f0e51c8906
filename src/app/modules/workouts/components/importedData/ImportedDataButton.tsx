import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

import { useImportedIntegrations } from '../../importedData/importedData';

/** In points a second. */
const FLICK = 800;

/** Asks what was imported for the date that shows, and leads there. */
export function ImportedDataButton({ onOpen }: { onOpen: () => void }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { data } = useImportedIntegrations();
  if (!data?.length) return null;

  const flick = Gesture.Pan()
    .activeOffsetY([-20, 20])
    .runOnJS(true)
    .onEnd(({ velocityY }) => {
      if (velocityY < -FLICK) onOpen();
    });
  return (
    <View style={styles.place}>
      <GestureDetector gesture={flick}>
        <Pressable onPress={onOpen} role="button" style={({ pressed }) => [styles.pill, pressed && styles.pressed]}>
          <LinearGradient
            colors={colors.violetGradient}
            end={{ x: 1, y: 0 }}
            start={{ x: 0, y: 0 }}
            style={StyleSheet.absoluteFill}
          />
          <GlyphIcon color="white" name="download" size={18} />
          <Text color="white" fontWeight="700" numberOfLines={1}>
            Pull up to view imported data
          </Text>
        </Pressable>
      </GestureDetector>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  place: { alignItems: 'center', bottom: 117, left: 16, pointerEvents: 'box-none', position: 'absolute', right: 16 },
  pill: {
    alignItems: 'center',
    borderRadius: 24,
    flexDirection: 'row',
    gap: 10,
    height: 48,
    maxWidth: 300,
    outlineColor: colors.focus[0],
    overflow: 'hidden',
    paddingHorizontal: 20,
  },
  pressed: { opacity: 0.8 },
}));
