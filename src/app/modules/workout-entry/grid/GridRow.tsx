import { View } from 'react-native';

import { setTimerDuration, setTimerModalOpen, type WorkoutSet } from '@/modules/workouts';
import { radius, textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { useOpenItem } from '../useOpenItem';
import { Cell } from './Cell';
import { Pinned } from './Sideways';

type Props = {
  set: WorkoutSet;
  /** The index of the first cell that can be entered. */
  firstIndex: number;
  /** Marks the set that is next, or being entered. */
  isHighlighted: boolean;
  /** The widths of the columns. */
  widths: number[];
  /** The row is wider than the screen. */
  isWide: boolean;
  /** The width on screen. */
  width: number;
};

export function GridRow({ set, firstIndex, isHighlighted, widths, isWide, width }: Props) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { item } = useOpenItem();
  const { setId, percentage, values, restInSeconds = 0 } = set;
  const colour = item.groupingColorCode;
  const highlight = isHighlighted && [
    styles.highlighted,
    colour ? { backgroundColor: `${colour}20`, borderLeftColor: colour } : null,
  ];
  const indexes = values.map((_, column) => firstIndex + values.slice(0, column).filter((one) => !one.readOnly).length);

  const startRest = () => {
    dispatch(setTimerDuration(restInSeconds));
    dispatch(setTimerModalOpen(true));
  };

  return (
    <View style={styles.set}>
      <View style={[styles.row, highlight]}>
        <Pinned style={isWide && styles.pinned}>
          <View style={[styles.first, isWide && highlight]}>
            <Text size="title" fontWeight="800">
              {setId}
            </Text>
            {percentage ? <Text style={styles.percentage}>({percentage}%)</Text> : null}
          </View>
        </Pinned>
        {values.map((value, column) =>
          value.readOnly ? (
            <Text key={value.valueName} style={[styles.readOnly, { width: widths[column] }]}>
              {value.value}
            </Text>
          ) : (
            <Cell
              index={indexes[column] ?? 0}
              isHighlighted={isHighlighted}
              key={value.valueName}
              label={`${item.type === 'C' ? 'Round' : 'Set'} ${setId} ${item.tableHeaders?.[column]?.valueDescription ?? ''}`}
              setId={setId}
              value={value}
              width={widths[column] ?? 0}
            />
          ),
        )}
      </View>
      {restInSeconds > 0 ? (
        <Pinned style={{ width }}>
          <Pressable onPress={startRest} style={styles.rest}>
            <GlyphIcon name="clock" size={16} color="white" />
            <Text style={styles.restText}>Rest Timer ({restInSeconds} Secs)</Text>
          </Pressable>
        </Pinned>
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  set: { gap: 4, paddingBottom: 8 },
  row: {
    alignItems: 'center',
    borderLeftColor: 'transparent',
    borderLeftWidth: 4,
    borderRadius: radius.field,
    flexDirection: 'row',
    gap: 8,
    marginLeft: -4,
    paddingRight: 4,
    paddingVertical: 6,
  },
  highlighted: { backgroundColor: colors.field, borderLeftColor: 'grey' },
  // Other cells scroll below it.
  pinned: { backgroundColor: colors.ground },
  first: { alignItems: 'center', height: 52, justifyContent: 'center', width: 64 },
  percentage: { color: colors.quiet, fontSize: textSize.small },
  readOnly: { fontSize: textSize.large, fontWeight: '700', textAlign: 'center' },
  rest: {
    alignItems: 'center',
    backgroundColor: colors.lightBlue,
    borderRadius: radius.control,
    flexDirection: 'row',
    gap: 8,
    height: 44,
    justifyContent: 'center',
  },
  restText: { color: 'white', fontSize: textSize.small, fontWeight: '700', textTransform: 'uppercase' },
}));
