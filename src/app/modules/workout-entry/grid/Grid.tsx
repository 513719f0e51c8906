import { View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Text } from '@/shared/ui/Text';
import { useIsDrawn } from '@/shared/useIsDrawn';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { CoachOnly } from '../components/CoachOnly';
import { EntryButton } from '../components/EntryButton';
import { useOpenItem } from '../useOpenItem';
import { CompleteButton } from './CompleteButton';
import { columnWidths, GAP } from './columns';
import { confirmSuggestions, shownRows } from './enter';
import { focusedCell } from './focusedCell';
import { GridRow } from './GridRow';
import { nextSet } from './rows';
import { Pinned, Sideways } from './Sideways';

const MARGIN = 16;
const FIRST = 72;

/** Sets drawn at first, as many as a phone shows. The others follow a moment later. */
const FIRST_SETS = 3;

/** Left edge of the highlighted row. */
const EDGE = 4;

/** The sets of an item: a row for each set, a column for each value. */
export function Grid() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { openItem, item } = useOpenItem();
  const room = useFrameSize().width - 2 * MARGIN;
  const highlighted = useAppSelector(
    (state) => focusedCell(openItem)(state)?.setId ?? nextSet(item, shownRows(openItem)(state)),
  );
  const { tableData: sets = [], tableHeaders = [] } = item;
  const count = useIsDrawn() ? undefined : FIRST_SETS;
  const widths = columnWidths(item, room - FIRST);
  const width = widths.reduce((total, one) => total + GAP + one, FIRST - GAP);
  const isWide = width > room;

  const firstIndexes = sets.map((_, place) =>
    sets.slice(0, place).reduce((count, { values }) => count + values.filter(({ readOnly }) => !readOnly).length, 0),
  );
  const table = (
    <View style={[styles.table, !isWide && styles.fitting]}>
      <View style={styles.headers}>
        <Pinned style={[styles.first, isWide && styles.pinned]}>
          <Text style={styles.header}>{item.type === 'C' ? 'Round' : 'Set'}</Text>
        </Pinned>
        {tableHeaders.map(({ valueDescription }, column) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a column is known by its place only
          <Text key={column} numberOfLines={2} style={[styles.header, { width: widths[column] }]}>
            {valueDescription}
          </Text>
        ))}
      </View>
      {sets.slice(0, count).map((set, place) => (
        <GridRow
          firstIndex={firstIndexes[place] ?? 0}
          isHighlighted={set.setId === highlighted}
          key={set.setId}
          set={set}
          isWide={isWide}
          width={isWide ? room - EDGE : width}
          widths={widths}
        />
      ))}
    </View>
  );

  return (
    <View style={styles.page}>
      {sets.length ? isWide ? <Sideways>{table}</Sideways> : table : null}
      <View style={styles.buttons}>
        <CoachOnly>
          {item.completionCheckbox ? <CompleteButton /> : null}
          {item.unsavedSuggestedValuesRemaining ? (
            <>
              <EntryButton title="Confirm" onPress={() => dispatch(confirmSuggestions(openItem))} />
              <Text size="small" textAlign="center">
                Press 'Confirm' to save all suggested values
              </Text>
            </>
          ) : null}
        </CoachOnly>
      </View>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { gap: 24, paddingHorizontal: MARGIN },
  table: { paddingLeft: EDGE },
  fitting: { alignSelf: 'center' },
  headers: { alignItems: 'center', flexDirection: 'row', gap: GAP, minHeight: 32 },
  first: { justifyContent: 'center', width: FIRST - GAP },
  pinned: { backgroundColor: colors.ground },
  header: {
    fontSize: textSize.small,
    fontWeight: '800',
    letterSpacing: 0.8,
    lineHeight: 17,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  buttons: { gap: 12 },
}));
