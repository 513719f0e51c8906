import { View } from 'react-native';

import { radius, raised } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { CustomSwitch, switchRow } from '@/shared/ui/fields/CustomSwitch';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

type SwitchProps = { value: boolean; onValueChange: (isOn: boolean) => void };

/** A setting on a card of its own. */
export function SettingCard({
  glyph,
  title,
  description,
  ...control
}: SwitchProps & { glyph: GlyphName; title: string; description?: string }) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View {...switchRow} style={styles.card}>
      <GlyphIcon name={glyph} size={20} />
      <View style={styles.texts}>
        <Text fontWeight="600" size="large">
          {title}
        </Text>
        {description ? (
          <Text color={colors.quiet} size="small">
            {description}
          </Text>
        ) : null}
      </View>
      <CustomSwitch aria-label={title} customColor={colors.green} {...control} />
    </View>
  );
}

/** The same card for a setting that has its own page. */
export function SettingLink({ glyph, title, onPress }: { glyph: GlyphName; title: string; onPress: () => void }) {
  const styles = useStyles();
  return (
    <Pressable onPress={onPress} style={styles.card}>
      <GlyphIcon name={glyph} size={20} />
      <Text fontWeight="600" size="large" style={styles.texts}>
        {title}
      </Text>
      <GlyphIcon name="right-arrow" size={18} />
    </Pressable>
  );
}

/** A setting in a list of several. */
export function SettingSwitch({ title, ...control }: SwitchProps & { title: string }) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View {...switchRow} style={styles.row}>
      <Text size="large" style={styles.texts}>
        {title}
      </Text>
      <CustomSwitch aria-label={title} customColor={colors.green} {...control} />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  card: {
    ...raised,
    alignItems: 'center',
    backgroundColor: colors.card,
    borderRadius: radius.card,
    flexDirection: 'row',
    gap: 14,
    minHeight: 70,
    padding: 16,
  },
  texts: { flex: 1, gap: 2 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 12, minHeight: 48 },
}));
