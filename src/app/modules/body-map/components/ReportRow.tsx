import { type AccessibilityProps, View } from 'react-native';

import { formatString } from '@/modules/body-map/formatString';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useTap } from '@/shared/useTap';

import type { BodyPartIssue } from '../types';

type Props = {
  issue: BodyPartIssue;
  isSuggestion?: boolean;
  /** Without it the row is a picture. */
  onPress?: () => void;
  /** From the `SwipeableItem` around it. */
  named?: AccessibilityProps;
};

/** A part of the body with its severity: pain is filled, soreness is pale. */
export function ReportRow({ issue: { bodyPart, severity, issueType }, isSuggestion = false, onPress, named }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const tap = useTap(() => onPress?.());
  const name = formatString(bodyPart);
  const isSore = issueType?.toLowerCase() === 'soreness';
  const colour = colors.severity[severity] ?? colors.border;
  const look = isSuggestion
    ? { backgroundColor: colors.control, borderColor: colors.border }
    : { backgroundColor: isSore ? `${colour}4d` : colour, borderColor: colour };
  const what = isSuggestion ? 'reported before' : `${isSore ? 'soreness' : 'pain'}, severity ${severity}`;
  return (
    <Pressable {...tap} {...named} aria-label={`${name}, ${what}`} tabIndex={onPress ? 0 : -1} isRow style={styles.row}>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <View style={[styles.badge, look]}>
        <Text color={isSuggestion || isSore ? colors.text : colors.darkBlue} fontWeight="700" size="small">
          {isSuggestion ? '?' : severity}
        </Text>
      </View>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  row: { backgroundColor: colors.card, borderBottomWidth: 1, borderColor: colors.border, height: 56 },
  name: { flex: 1 },
  badge: {
    alignItems: 'center',
    borderRadius: 15,
    borderWidth: 2,
    height: 30,
    justifyContent: 'center',
    width: 30,
  },
}));
