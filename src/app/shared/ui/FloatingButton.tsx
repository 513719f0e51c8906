import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';

import { Badge } from './Badge';
import { GlyphIcon, type GlyphName } from './GlyphIcon';
import { Pressable } from './Pressable';
import { readFirst } from './reader/readFirst';

type Props = {
  glyph: GlyphName;
  label: string;
  onPress: () => void;
  badge?: number;
  /** A bar lies at the foot of the page. */
  isAboveBar?: boolean;
};

/**
 * The main action of a page, in its lower right corner. Put it before the list that it covers, so that keys reach it
 * first.
 */
export function FloatingButton({ glyph, label, onPress, badge, isAboveBar = false }: Props) {
  const styles = useStyles();
  // A turned phone has its camera at one side.
  const { bottom, right } = useSafeAreaInsets();
  return (
    <View {...readFirst}>
      <Pressable
        aria-label={label}
        onPress={onPress}
        style={[styles.button, { bottom: isAboveBar ? 80 : Math.max(28, bottom + 16), right: right + 20 }]}
      >
        <GlyphIcon color="white" name={glyph} size={25} />
        {badge ? (
          <View style={styles.badge}>
            <Badge text={String(badge)} />
          </View>
        ) : null}
      </Pressable>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  button: {
    alignItems: 'center',
    backgroundColor: colors.green,
    borderRadius: radius.round,
    boxShadow: '0 4px 8px rgba(0, 0, 0, 0.25)',
    height: 56,
    position: 'absolute',
    width: 56,
  },
  badge: { position: 'absolute', right: -4, top: -4 },
}));
