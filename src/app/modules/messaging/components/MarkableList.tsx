import type { ReactNode } from 'react';
import { View } from 'react-native';

import { raised } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { List, type ListProps } from '@/shared/ui/lists/List';
import { type SwipeAction, SwipeableItem } from '@/shared/ui/lists/SwipeableItem';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

import { Mark } from './Mark';

type Row = { id: number };

type Props<Of extends Row> = Omit<ListProps<Of>, 'renderItem' | 'keyExtractor' | 'data'> & {
  rows: readonly Of[];
  /** Ids of the marked rows. Null while rows can't be marked. */
  marked: readonly number[] | null;
  onMark: (ids: number[] | null) => void;
  onRead: (rows: Of[]) => void;
  onDelete: (rows: Of[]) => void;
  onOpen: (row: Of) => void;
  /** The row's text for screen readers. */
  label: (row: Of) => string;
  actions: (row: Of) => SwipeAction[];
  renderRow: (row: Of) => ReactNode;
};

/** A list whose rows open with a press, have actions behind a swipe, and are marked after a long press. */
export function MarkableList<Of extends Row>({ rows, marked, onMark, onRead, onDelete, ...props }: Props<Of>) {
  const { onOpen, label, actions, renderRow, ...list } = props;
  const styles = useStyles();
  // Others may have been marked before the list changed.
  const markedRows = rows.filter(({ id }) => marked?.includes(id));
  const toggle = (id: number) =>
    onMark(marked?.includes(id) ? marked.filter((one) => one !== id) : [...(marked ?? []), id]);
  return (
    <View style={styles.page}>
      <List
        {...list}
        data={rows}
        extraData={marked}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <SwipeableItem
            actions={marked ? [] : actions(item)}
            held={marked ? [] : [{ label: 'Select', onPress: () => onMark([]) }]}
            key={item.id}
          >
            {(named) => (
              <View style={styles.row}>
                {marked ? (
                  <Mark
                    isOn={marked.includes(item.id)}
                    label={`Select ${label(item)}`}
                    onPress={() => toggle(item.id)}
                  />
                ) : null}
                <Pressable
                  {...named}
                  aria-label={label(item)}
                  isRow
                  onLongPress={() => onMark(marked ? null : [])}
                  onPress={() => onOpen(item)}
                  style={styles.content}
                >
                  {renderRow(item)}
                </Pressable>
              </View>
            )}
          </SwipeableItem>
        )}
      />
      {marked ? (
        <View style={styles.bar}>
          <BarButton label="Cancel" onPress={() => onMark(null)} />
          <View style={styles.space} />
          <BarButton label="Mark as Read" onPress={() => onRead(markedRows)} />
          <BarButton isRed label="Delete" onPress={() => onDelete(markedRows)} />
        </View>
      ) : null}
    </View>
  );
}

function BarButton({ label, onPress, isRed }: { label: string; onPress: () => void; isRed?: boolean }) {
  const { colors } = useTheme();
  return (
    <Pressable onPress={onPress}>
      <Text color={isRed ? colors.red : colors.text} fontWeight="600">
        {label}
      </Text>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1 },
  row: {
    alignItems: 'center',
    backgroundColor: colors.page,
    borderBottomWidth: 0.5,
    borderColor: colors.border,
    flexDirection: 'row',
    height: 75,
  },
  content: { flex: 1, gap: 12, height: '100%', paddingHorizontal: 12 },
  bar: {
    ...raised,
    alignItems: 'center',
    backgroundColor: colors.card,
    borderColor: colors.border,
    borderTopWidth: 1,
    bottom: 0,
    flexDirection: 'row',
    gap: 16,
    height: 70,
    left: 0,
    paddingHorizontal: 25,
    position: 'absolute',
    right: 0,
  },
  space: { flex: 1 },
}));
