import { useState } from 'react';
import { ScrollView } from 'react-native';

import { radius, raised } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { UserSummary } from '@/shared/types';
import { Avatar } from '@/shared/ui/Avatar';
import { choiceLabel, searchChoices } from '@/shared/ui/lists/choices';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { mention, typedName, type Written } from '../mentions';

const ROW = 48;
/** Rows drawn at first, as the list opens between two key presses. The others are drawn as they scroll into view. */
const FIRST = 4;

type Props<Text> = { written: Text; onMention: (written: Text) => void };

/** People whose names match what is being typed. */
export function MentionList<Text extends Written>({ written, onMention }: Props<Text>) {
  const users = useAppSelector(({ feed }) => feed.data.feedUsers.data);
  const name = typedName(written);
  const found = name && users ? searchChoices(users, name) : [];
  if (!found.length) return null;
  return <People onPick={(user) => onMention({ ...written, ...mention(written, user) })} people={found} />;
}

function People({ people, onPick }: { people: readonly UserSummary[]; onPick: (person: UserSummary) => void }) {
  const styles = useStyles();
  const [count, setCount] = useState(FIRST);
  return (
    <ScrollView
      contentContainerStyle={{ height: people.length * ROW }}
      keyboardShouldPersistTaps="always"
      onScroll={({ nativeEvent }) =>
        setCount(Math.max(count, Math.ceil(nativeEvent.contentOffset.y / ROW) + 2 * FIRST))
      }
      scrollEventThrottle={16}
      style={[styles.panel, { height: Math.min(people.length, FIRST - 0.5) * ROW + 2 }]}
    >
      {people.slice(0, count).map((person) => (
        <Pressable isRow key={person.id} onPress={() => onPick(person)} style={styles.row}>
          <Avatar data={person} size={30} source={{ uri: person.pic }} />
          <Text numberOfLines={1}>{choiceLabel(person)}</Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  panel: {
    ...raised,
    backgroundColor: colors.card,
    borderColor: colors.border,
    borderRadius: radius.field,
    borderWidth: 1,
    flexGrow: 0,
    flexShrink: 0,
    marginBottom: 8,
    marginHorizontal: 8,
  },
  row: { gap: 12, height: ROW },
}));
