import { View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { GroupLetter } from '../components/GroupLetter';
import type { UserDay } from '../day/userDay';
import { isCompletedOn } from '../items/entered';
import type { WorkoutItem } from '../types';

const HEIGHT = 45;
const MARK = 25;

type Props = { day: UserDay; item: WorkoutItem; isFirst: boolean };

/** A small item. A line joins it to the one above, unless it begins a session. */
export function WorkoutCardRow({ day, item, isFirst }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { groupingColorCode: groupColour, icon, title } = item;
  const isCompleted = useAppSelector(isCompletedOn(day, item));
  const mark = isCompleted
    ? { backgroundColor: colors.green, borderColor: groupColour ?? colors.green }
    : { borderColor: groupColour ?? 'grey' };
  return (
    <View style={styles.row}>
      {isFirst || item.typeDescription === 'SESSION_BREAK' ? null : <View style={styles.line} />}
      <View style={[styles.mark, mark]}>
        <GlyphIcon color={isCompleted ? 'white' : colors.text} name={isCompleted ? 'checkmark' : icon} size={14} />
        <GroupLetter item={item} size={15} style={styles.letter} />
      </View>
      <Text fontWeight="700" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  row: { alignItems: 'center', flexDirection: 'row', gap: 12, height: HEIGHT },
  line: {
    backgroundColor: colors.control,
    height: HEIGHT - MARK,
    left: MARK / 2 - 1,
    position: 'absolute',
    top: (MARK - HEIGHT) / 2,
    width: 2,
  },
  mark: {
    alignItems: 'center',
    borderRadius: MARK / 2,
    borderWidth: 1,
    height: MARK,
    justifyContent: 'center',
    width: MARK,
  },
  letter: { right: -7, top: -6 },
  title: { flex: 1 },
}));
