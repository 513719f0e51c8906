/*
 * Draws a row of tabs that share the width, and marks the one whose value equals `chosen`. It
 * keeps no state: a press hands the tab's value to `onChoose`, and the mark moves once the parent
 * passes a new `chosen`. Values are also the React keys, so they must differ.
 */
import { View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';

import { Badge } from './Badge';
import { GlyphIcon, type GlyphName } from './GlyphIcon';
import { Pressable } from './Pressable';
import { tabList } from './reader/tabList';
import { Text } from './Text';

/**
 * `hasChoice` only adds a small arrow after the label; opening the list is up to whoever handles
 * `onChoose`. An empty `badge` draws none, just like a missing one.
 */
type Tab<Value> = {
  value: Value;
  label: string;
  glyph?: GlyphName;
  /** A press opens a list to choose from first. */
  hasChoice?: boolean;
  /** How much is new there. */
  badge?: string;
};

type Props<Value> = { tabs: readonly Tab<Value>[]; chosen: Value | undefined; onChoose: (value: Value) => void };

/** Parts of a page, of which one shows. */
export function Tabs<Value extends string>({ tabs, chosen, onChoose }: Props<Value>) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View {...tabList} style={styles.row}>
      {tabs.map(({ value, label, glyph, hasChoice, badge }) => {
        // With `chosen` undefined no tab is marked. A press on the marked tab still calls
        // `onChoose`.
        const isChosen = value === chosen;
        const color = isChosen ? colors.text : colors.quiet;
        return (
          <Pressable
            aria-selected={isChosen}
            key={value}
            onPress={() => onChoose(value)}
            role="tab"
            style={[styles.tab, isChosen && styles.chosen]}
          >
            {glyph ? <GlyphIcon color={color} name={glyph} size={18} /> : null}
            <Text
              color={color}
              fontWeight={isChosen ? '700' : '600'}
              numberOfLines={1}
              size="small"
              style={styles.label}
            >
              {label}
            </Text>
            {badge ? <Badge text={badge} /> : null}
            {hasChoice ? <GlyphIcon color={color} name="down-arrow" size={10} /> : null}
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * The chosen tab changes only the colour of a border that all tabs have, so nothing shifts when
 * the choice moves. The negative offset draws the focus outline inside the tab's edge.
 */
const useStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row' },
  tab: {
    alignItems: 'center',
    borderBottomColor: colors.border,
    borderBottomWidth: 2,
    flex: 1,
    flexDirection: 'row',
    gap: 6,
    height: 50,
    justifyContent: 'center',
    outlineOffset: -2,
    paddingHorizontal: 4,
  },
  chosen: { borderBottomColor: colors.text },
  label: { flexShrink: 1 },
}));
