import type { ReactNode } from 'react';
import { View } from 'react-native';

import { radius, textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

/** A third of the row, without the gaps. */
export const actionWidth = { flexShrink: 1, width: '32%' } as const;

type Look = { glyph: GlyphName; colour: string; title: string; children?: ReactNode };

export function ActionLook({ glyph, colour, title, children }: Look) {
  const styles = useStyles();
  return (
    <View style={styles.look}>
      <GlyphIcon color={colour} name={glyph} size={20} />
      <Text style={styles.title}>{title}</Text>
      {children}
    </View>
  );
}

/** A button for one of the actions on an item. */
export function ActionButton({ onPress, ...look }: Look & { onPress: () => void }) {
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  return (
    <Pressable isDisabled={offlineOrOfflineModeOn} onPress={onPress} style={actionWidth}>
      <ActionLook {...look} />
    </Pressable>
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  look: {
    alignItems: 'center',
    backgroundColor: isDarkMode ? colors.control : colors.card,
    borderColor: colors.control,
    borderRadius: radius.control,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 8,
    height: 50,
    justifyContent: 'center',
  },
  title: { fontSize: textSize.caption, fontWeight: '800', letterSpacing: 0.8, textTransform: 'uppercase' },
}));
