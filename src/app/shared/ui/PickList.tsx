/*
 * Filters the rows by the text of a search field and hands the pressed one to `onPick`. The search
 * text lives either with the caller or in a state of the component's own, and it runs through
 * `searchChoices` on each render, so the list follows the typing without an effect. An empty
 * result shows placeholder rows or a plain message, depending on whether there were rows to search
 * at all and whether they are still loading.
 */
import { useState } from 'react';
import { Keyboard, Pressable, View } from 'react-native';

import { themed } from '@/shared/theme/Theme';

import { Avatar } from './Avatar';
import { type Choice, choiceLabel, searchChoices } from './choices';
import { List } from './List';
import { SheetTextInput } from './SheetTextInput';
import { Shimmer, ShimmerBar } from './Shimmer';
import { Text } from './Text';

type Props<Row> = {
  rows: readonly Row[];
  onPick: (row: Row) => void;
  /** Of the search. */
  placeholder: string;
  /**
   * Puts an avatar before each name; a row without a `pic` gets the default picture.
   */
  hasPicture?: boolean;
  /** Shows as long as there are no rows. */
  isLoading?: boolean;
  /** For a search that outlives the list. */
  search?: string;
  /**
   * Goes together with `search`. With `search` alone, typing would change the inner state, which
   * the field then doesn't show; with `onSearch` alone, the field would stay empty.
   */
  onSearch?: (text: string) => void;
};

/** People or things to choose from, with a search. What stands around it, and closes, is the caller's. */
export function PickList<Row extends Choice>({ rows, search, onSearch, isLoading, ...list }: Props<Row>) {
  const { onPick, placeholder, hasPicture } = list;
  const styles = useStyles();
  const [ownSearch, setOwnSearch] = useState('');
  // An empty `search` still counts as the caller's, since `??` falls back on null and undefined,
  // not on ''.
  const text = search ?? ownSearch;
  return (
    <View style={styles.page}>
      <SheetTextInput
        allowFontScaling={false}
        aria-label={placeholder}
        autoCorrect={false}
        enterKeyHint="search"
        inputMode="search"
        onChangeText={onSearch ?? setOwnSearch}
        placeholder={placeholder}
        style={styles.search}
        value={text}
      />
      <List
        data={searchChoices(rows, text)}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={
          rows.length === 0 && isLoading ? <ComingRows /> : <Text style={styles.nothing}>Nothing found</Text>
        }
        onScrollBeginDrag={Keyboard.dismiss}
        renderItem={({ item }) => <ChoiceRow hasPicture={hasPicture} onPress={() => onPick(item)} row={item} />}
        showsVerticalScrollIndicator={false}
      />
    </View>
  );
}

function ChoiceRow({ row, hasPicture, onPress }: { row: Choice; hasPicture?: boolean; onPress: () => void }) {
  const styles = useStyles();
  return (
    <Pressable onPress={onPress} role="button" style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      {hasPicture ? (
        <Avatar border borderSize={3} data={row} size={40} source={{ uri: row.pic ?? '/pic/default.png' }} />
      ) : null}
      <Text fontSize={20} numberOfLines={1} style={styles.name}>
        {choiceLabel(row)}
      </Text>
    </Pressable>
  );
}

/**
 * Shares the row style with the real rows, so both keep the minimum height of 64. The bar of 46 by
 * 46 gets a corner radius of 23 and so looks like a circle.
 */
function ComingRows() {
  const styles = useStyles();
  return (
    <Shimmer>
      {(['45%', '60%', '50%', '40%', '55%', '45%'] as const).map((width, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change
        <View key={index} style={styles.row}>
          <ShimmerBar height={46} width={46} />
          <ShimmerBar height={18} width={width} />
        </View>
      ))}
    </Shimmer>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1 },
  search: { fontSize: 16, marginBottom: 8, marginHorizontal: 16, paddingVertical: 12, width: 'auto' },
  nothing: { color: colors.lightText[1], padding: 24, textAlign: 'center' },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 16,
    minHeight: 64,
    outlineColor: colors.focus[0],
    outlineOffset: -2,
    paddingHorizontal: 16,
  },
  pressed: { backgroundColor: colors.background[5] },
  name: { flex: 1 },
}));
