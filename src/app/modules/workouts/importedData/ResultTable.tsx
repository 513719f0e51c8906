import { ScrollView, View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

import type { ImportedDataCell } from '../types';
import type { Sort } from './readResults';

const PAGE_EDGES = 40;
/** Width of a column: three fit on a small phone. */
const COLUMN = 104;

type Props = {
  headers: string[];
  rows: ImportedDataCell[][];
  /** Index of the attempt that is marked as the best; -1 for none. */
  bestRow: number;
  sort?: Sort;
  onSort: (column: string) => void;
};

/** A table of attempts. A press on a title sorts it. */
export function ResultTable({ headers, rows, bestRow, sort, onSort }: Props) {
  const styles = useStyles();
  const { width } = useFrameSize();
  return (
    <ScrollView horizontal scrollsToTop={false} style={styles.box}>
      <View role="table" style={{ width: Math.max(width - PAGE_EDGES, COLUMN * headers.length) }}>
        <View role="row" style={styles.head}>
          {headers.map((header) => {
            const isSorted = header === sort?.column;
            return (
              <Pressable
                aria-label={`Sort by ${header}`}
                key={header}
                onPress={() => onSort(header)}
                style={[styles.cell, styles.title]}
              >
                <Text size="small" fontWeight="700" numberOfLines={2} style={styles.titleText}>
                  {header}
                </Text>
                {isSorted ? <GlyphIcon name={sort.isDescending ? 'down-arrow' : 'up-arrow'} size={12} /> : null}
              </Pressable>
            );
          })}
        </View>
        {rows.map((row, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a row is its cells, and has no state
          <View key={index} role="row" style={[styles.row, index === bestRow && styles.best]}>
            {row.map(({ columnName, value }) => (
              <View key={columnName} role="cell" style={styles.cell}>
                <Text style={index === bestRow && styles.bestText}>{value}</Text>
              </View>
            ))}
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  box: { flexGrow: 0 },
  head: { borderBottomColor: colors.border, borderBottomWidth: 2, flexDirection: 'row' },
  cell: { flex: 1, justifyContent: 'center', paddingHorizontal: 8, paddingVertical: 4 },
  title: { alignItems: 'center', flexDirection: 'row', gap: 4, justifyContent: 'flex-start', minHeight: 52 },
  titleText: { flexShrink: 1 },
  row: { borderBottomColor: colors.border, borderBottomWidth: 1, flexDirection: 'row', minHeight: 48 },
  best: { backgroundColor: '#DCE3EB' },
  bestText: { color: '#444444', fontWeight: '700' },
}));
