import { LinearGradient } from 'expo-linear-gradient';
import { View } from 'react-native';

import { lightColors } from '@/shared/theme/colors';
import { radius, raised } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

import type { Notice } from './notices';

type Props = Pick<Notice, 'text' | 'detail' | 'icon' | 'look'>;

export function NoticePanel({ text, detail, icon, look }: Props) {
  const styles = useStyles();
  if (look === 'pill') {
    return (
      <LinearGradient
        colors={['#1e6fe0', '#2f8cf0', '#3fbfe1']}
        end={{ x: 1, y: 0 }}
        start={{ x: 0, y: 0 }}
        style={styles.pill}
      >
        {icon ? <GlyphIcon color="white" name={icon} size={22} /> : null}
        <Text adjustsFontSizeToFit color="white" fontSize={22} fontWeight="700" numberOfLines={1}>
          {text}
        </Text>
      </LinearGradient>
    );
  }
  const lines = look === 'warning' ? styles.warningText : styles.plainText;
  return (
    <View style={look === 'warning' ? styles.warning : styles.plain}>
      {icon ? <GlyphIcon name={icon} size={18} style={lines} /> : null}
      <View style={styles.lines}>
        <Text size="small" style={lines}>
          {text}
        </Text>
        {detail ? (
          <Text size="small" numberOfLines={2} style={lines}>
            {detail}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  warning: {
    ...raised,
    alignItems: 'center',
    // White also in the dark theme: its text is dark in both.
    backgroundColor: 'white',
    borderLeftColor: colors.orange,
    borderLeftWidth: 8,
    borderRadius: radius.field,
    flexDirection: 'row',
    gap: 12,
    marginVertical: 4,
    maxHeight: 250,
    paddingHorizontal: 12,
    paddingVertical: 12,
    width: '90%',
  },
  warningText: { color: lightColors.text },
  plain: {
    ...raised,
    alignItems: 'center',
    backgroundColor: '#323232',
    borderRadius: radius.field,
    flexDirection: 'row',
    gap: 12,
    margin: 12,
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  plainText: { color: 'white' },
  lines: { flexShrink: 1 },
  pill: {
    alignItems: 'center',
    borderRadius: radius.round,
    flexDirection: 'row',
    gap: 12,
    height: 65,
    justifyContent: 'center',
    paddingHorizontal: 16,
    width: '92%',
  },
}));
