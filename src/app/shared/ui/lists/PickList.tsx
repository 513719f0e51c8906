import { type ReactNode, useState } from 'react';
import { Keyboard, View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';

import { Avatar } from '../Avatar';
import { SearchComponent } from '../fields/SearchComponent';
import { GlyphIcon } from '../GlyphIcon';
import { NotLoaded } from '../NotLoaded';
import { Pressable } from '../Pressable';
import { Shimmer, ShimmerBar } from '../Shimmer';
import { Text } from '../Text';
import { type Choice, choiceLabel, searchChoices } from './choices';
import { List } from './List';

/** The rows to choose from, as `useLoaded` gives them. */
export type Choices<Row> = { data: readonly Row[] | undefined; hasFailed?: boolean; reload?: () => unknown };
type Props<Row> = Choices<Row> & {
  /** Without it the list can only be read. */
  onPick?: (row: Row) => void;
  /** The text of the empty search field. */
  placeholder: string;
  chosenId?: number;
  /** Instead of `chosenId` where several can be chosen. */
  chosenIds?: readonly number[];
  hasPicture?: boolean;
  /** Something beside each row, with a press of its own. */
  renderEnd?: (row: Row) => ReactNode;
  /** Whether the search tells capitals from small letters. */
  mindsCapitals?: boolean;
  /** For a search that outlives the list. */
  search?: string;
  onSearch?: (text: string) => void;
};

/** A searchable list to choose from. The caller draws what is around it, and closes it. */
export function PickList<Row extends Choice>({ data, hasFailed, reload, search, onSearch, ...list }: Props<Row>) {
  const { chosenId, chosenIds, hasPicture = false, mindsCapitals, onPick, placeholder, renderEnd } = list;
  const isChosen = ({ id }: Row) =>
    chosenIds ? chosenIds.includes(id) : chosenId === undefined ? undefined : id === chosenId;
  const styles = useStyles();
  const [ownSearch, setOwnSearch] = useState('');
  const text = search ?? ownSearch;
  return (
    <View style={styles.page}>
      <View style={styles.search}>
        <SearchComponent handleSearch={onSearch ?? setOwnSearch} text={text} placeholder={placeholder} />
      </View>
      <List
        data={searchChoices(data ?? [], text, mindsCapitals)}
        extraData={chosenIds ?? chosenId}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={
          data ? (
            <Text style={styles.nothing}>Nothing found</Text>
          ) : hasFailed && reload ? (
            <NotLoaded onRetry={reload} text="The list could not be loaded." />
          ) : (
            <ComingRows hasPicture={hasPicture} />
          )
        }
        onScrollBeginDrag={Keyboard.dismiss}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <ChoiceButton
              choice={item}
              hasPicture={hasPicture}
              isChosen={isChosen(item)}
              onPress={onPick && (() => onPick(item))}
            />
            {renderEnd?.(item)}
          </View>
        )}
        showsVerticalScrollIndicator={false}
      />
    </View>
  );
}

type ChoiceProps = {
  choice: Choice;
  hasPicture: boolean;
  isChosen: boolean | undefined;
  onPress: (() => void) | undefined;
};

function ChoiceButton({ choice, hasPicture, isChosen, onPress }: ChoiceProps) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <Pressable
      aria-pressed={isChosen}
      isRow
      isStill={!onPress}
      onPress={onPress}
      role={onPress ? 'button' : 'none'}
      style={styles.choice}
    >
      {hasPicture ? (
        <Avatar border borderSize={3} data={choice} size={40} source={{ uri: choice.pic ?? '/pic/default.png' }} />
      ) : null}
      <Text size="title" fontWeight={isChosen ? '700' : undefined} numberOfLines={2} style={styles.name}>
        {choiceLabel(choice)}
      </Text>
      {isChosen ? <GlyphIcon color={colors.green} name="checkmark" size={18} /> : null}
    </Pressable>
  );
}

function ComingRows({ hasPicture }: { hasPicture: boolean }) {
  const styles = useStyles();
  return (
    <Shimmer isPage>
      {(['45%', '60%', '50%', '40%', '55%', '45%'] as const).map((width, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change
        <View key={index} style={styles.choice}>
          {hasPicture ? <ShimmerBar height={46} width={46} /> : null}
          <ShimmerBar height={18} width={width} />
        </View>
      ))}
    </Shimmer>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1 },
  search: { paddingHorizontal: 16 },
  nothing: { color: colors.quiet, padding: 24, textAlign: 'center' },
  row: { flexDirection: 'row' },
  choice: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: 16,
    minHeight: 64,
    outlineOffset: -2,
    paddingHorizontal: 16,
  },
  name: { flex: 1 },
}));
