/*
 * Shows chosen entries as rounded chips that wrap onto further rows. A press anywhere on a chip
 * passes its id to `onRemove`; the chip goes only when the parent leaves it out of `chips`.
 */
import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';

import { GlyphIcon } from '../GlyphIcon';
import { Pressable } from '../Pressable';
import { Text } from '../Text';

/**
 * Ids are the React keys and must differ; labels may repeat, as removal goes by id.
 */
type Props = { chips: readonly { id: number; label: string }[]; onRemove: (id: number) => void };

/** What has been chosen out of many. A press removes it. */
export function Chips({ chips, onRemove }: Props) {
  const styles = useStyles();
  return (
    <View style={styles.chips}>
      {chips.map(({ id, label }) => (
        <Pressable aria-label={`Remove ${label}`} key={id} onPress={() => onRemove(id)} style={styles.target}>
          <View style={styles.chip}>
            <Text numberOfLines={1} size="small" style={styles.label}>
              {label}
            </Text>
            <GlyphIcon name="remove" size={10} />
          </View>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * A chip is at most as wide as the row. The label can shrink within that, so a long one is cut to
 * one line and the cross keeps its place.
 */
const useStyles = themed(({ colors }) => ({
  chips: { columnGap: 8, flexDirection: 'row', flexWrap: 'wrap' },
  target: { maxWidth: '100%' },
  chip: {
    alignItems: 'center',
    backgroundColor: colors.control,
    borderRadius: radius.round,
    flexDirection: 'row',
    gap: 8,
    height: 34,
    paddingHorizontal: 14,
  },
  label: { flexShrink: 1 },
}));
