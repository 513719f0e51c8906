import { Pressable, View } from 'react-native';

import { setTimerDuration, setTimerModalOpen, type WorkoutSet } from '@/modules/workouts';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { useEntry } from '../useEntry';
import { Cell } from './Cell';
import { Pinned } from './Sideways';

type Props = {
  set: WorkoutSet;
  /** Of its first cell that can be entered. */
  firstIndex: number;
  /** The set to do next, or that is being entered. */
  isHighlighted: boolean;
  /** It is done, and the next set waits. */
  isRestDue: boolean;
  cellWidth: number;
  /** The row goes on beyond the screen. */
  isWide: boolean;
  /** What of the row is on screen. */
  width: number;
};

export function GridRow({ set, firstIndex, isHighlighted, isRestDue, cellWidth, isWide, width }: Props) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { item } = useEntry();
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
            <Text fontSize={22} fontWeight="800">
              {setId}
            </Text>
            {percentage ? <Text style={styles.percentage}>({percentage}%)</Text> : null}
          </View>
        </Pinned>
        {values.map((value, column) =>
          value.readOnly ? (
            <Text key={value.valueName} numberOfLines={2} style={[styles.readOnly, { width: cellWidth }]}>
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
              width={cellWidth}
            />
          ),
        )}
      </View>
      {restInSeconds > 0 ? (
        <Pinned style={{ width }}>
          <Pressable
            onPress={startRest}
            role="button"
            style={({ pressed }) => [styles.rest, isRestDue && styles.restNow, pressed && styles.pressed]}
          >
            <GlyphIcon name="clock" size={16} color={isRestDue ? 'white' : styles.restText.color} />
            <Text style={[styles.restText, isRestDue && styles.restTextNow]}>Rest Timer ({restInSeconds} Secs)</Text>
          </Pressable>
        </Pinned>
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  set: { gap: 4, paddingBottom: 8 },
  row: {
    alignItems: 'center',
    borderLeftColor: 'transparent',
    borderLeftWidth: 4,
    borderRadius: 8,
    flexDirection: 'row',
    gap: 8,
    marginLeft: -4,
    paddingRight: 4,
    paddingVertical: 6,
  },
  highlighted: { backgroundColor: isDarkMode ? '#666666' : '#e8e8e8', borderLeftColor: 'grey' },
  // Cells pass below it.
  pinned: { backgroundColor: colors.background[4] },
  first: { alignItems: 'center', height: 52, justifyContent: 'center', width: 64 },
  percentage: { color: colors.lightText[1], fontSize: 14 },
  readOnly: { fontSize: 18, fontWeight: '700', textAlign: 'center' },
  rest: {
    alignItems: 'center',
    borderRadius: 12,
    flexDirection: 'row',
    gap: 8,
    height: 44,
    justifyContent: 'center',
  },
  restNow: { backgroundColor: colors.lightBlue },
  restText: { color: colors.lightBlue, fontSize: 14, fontWeight: '700', textTransform: 'uppercase' },
  restTextNow: { color: 'white' },
  pressed: { opacity: 0.6 },
}));
