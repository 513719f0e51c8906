import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

import { useImportedIntegrations } from './importedData';

/** Speed of a quick swipe, in points a second. */
const FLICK = 800;

/** Loads what was imported for the shown date, and leads there. */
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
        <Pressable onPress={onOpen} style={styles.pill}>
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

const useStyles = themed(() => ({
  place: { alignItems: 'center', bottom: 117, left: 16, pointerEvents: 'box-none', position: 'absolute', right: 16 },
  pill: {
    alignItems: 'center',
    borderRadius: radius.round,
    flexDirection: 'row',
    gap: 10,
    height: 48,
    maxWidth: 300,
    overflow: 'hidden',
    paddingHorizontal: 16,
  },
}));
