import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

const looks = { informing: ['#3fbfe1', 'hsl(278, 64%, 58%)'], warning: ['#ff6600', 'rgb(252, 96, 118)'] } as const;

type Props = {
  text: string;
  look?: keyof typeof looks;
  hasWarning?: boolean;
  /** Without it the notice can't be pressed. */
  onPress?: () => void;
};

/** A notice above the cards of a day. */
export function GradientButton({ text, look = 'informing', hasWarning, onPress }: Props) {
  const content = (
    <>
      <LinearGradient
        colors={looks[look]}
        end={{ x: 1, y: 0.2 }}
        start={{ x: 0, y: 0 }}
        style={StyleSheet.absoluteFill}
      />
      {hasWarning ? <GlyphIcon color="white" name="warning" size={20} /> : null}
      <Text color="white" fontWeight="600" size="small" style={styles.text}>
        {text}
      </Text>
    </>
  );
  if (!onPress) return <View style={styles.box}>{content}</View>;
  return (
    <Pressable onPress={onPress} style={styles.box}>
      {content}
      <GlyphIcon color="white" name="right-arrow" size={16} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    borderRadius: radius.control,
    flexDirection: 'row',
    gap: 12,
    overflow: 'hidden',
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  text: { flex: 1 },
});
