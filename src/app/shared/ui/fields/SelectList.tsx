import { useRef, useState } from 'react';
import { FlatList, Keyboard, View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';

import { GlyphIcon } from '../GlyphIcon';
import { Pressable } from '../Pressable';
import { choiceKeys } from '../reader/choiceKeys';
import { Text } from '../Text';
import { SearchComponent } from './SearchComponent';
import type { SelectOption } from './SelectField';

const ROW = 48;
/** More rows than a small phone shows at once. */
const LONG = 12;

/** Room for a short list, or the greater part of the screen. */
export const selectListHeight = (count: number) => (count > LONG ? '90%' : 120 + count * ROW);

type Props<Value> = {
  label: string;
  options: readonly SelectOption<Value>[];
  value: Value | undefined;
  onChoose: (option: SelectOption<Value>) => void;
};

export function SelectList<Value extends string | number>({ label, options, value, onChoose }: Props<Value>) {
  const styles = useStyles();
  const { colors } = useTheme();
  const [search, setSearch] = useState('');
  const found = options.filter((option) => plain(option.label).includes(plain(search.trim())));
  const entry = found.find((option) => option.value === value) ?? found[0];
  const list = useRef<FlatList>(null);

  // Before the sheet has its height there is nothing to scroll.
  const showChosen = () => {
    const place = options.findIndex((option) => option.value === value);
    if (!search && place > 2) list.current?.scrollToIndex({ animated: false, index: place - 2 });
  };

  return (
    <View style={styles.list}>
      <Text size="large" fontWeight="700" role="heading" style={styles.title}>
        {label}
      </Text>
      {options.length > LONG ? (
        <View style={styles.search}>
          <SearchComponent
            handleSearch={setSearch}
            onSubmit={(text) => text && found.length === 1 && found[0] && onChoose(found[0])}
            placeholder="Search"
          />
        </View>
      ) : null}
      <FlatList
        contentContainerStyle={styles.rows}
        data={found}
        getItemLayout={(_, index) => ({ index, length: ROW, offset: index * ROW })}
        key={search ? 'found' : 'all'}
        keyboardShouldPersistTaps="handled"
        keyExtractor={(option) => String(option.value)}
        ListEmptyComponent={<Text style={styles.title}>Nothing found</Text>}
        onLayout={showChosen}
        onScrollBeginDrag={Keyboard.dismiss}
        ref={list}
        renderItem={({ item }) => {
          const isChosen = item.value === value;
          const choose = () => onChoose(item);
          return (
            <Pressable
              {...(item.isDisabled ? {} : choiceKeys(choose, item === entry))}
              aria-checked={isChosen}
              isDisabled={item.isDisabled}
              isRow
              onPress={choose}
              role="radio"
              style={styles.row}
            >
              <Text fontWeight={isChosen ? '700' : undefined} numberOfLines={2} style={styles.text}>
                {item.label}
              </Text>
              {isChosen ? <GlyphIcon color={colors.green} name="checkmark" size={18} /> : null}
            </Pressable>
          );
        }}
        role="radiogroup"
        style={styles.list}
      />
    </View>
  );
}

/** The text without accents and capitals, as names are often typed. */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();

const useStyles = themed(() => ({
  list: { flex: 1 },
  title: { paddingBottom: 12, paddingHorizontal: 16 },
  search: { paddingHorizontal: 16 },
  rows: { paddingBottom: 16 },
  row: { height: ROW },
  text: { flex: 1 },
}));
