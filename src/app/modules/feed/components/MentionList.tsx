import { View } from 'react-native';

import { radius, raised } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Avatar } from '@/shared/ui/Avatar';
import { choiceLabel, searchChoices } from '@/shared/ui/choices';
import { List } from '@/shared/ui/List';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { mention, typedName, type Written } from '../mentions';

const ROW = 48;

type Props<Text> = { written: Text; onMention: (written: Text) => void };

/** The people whose name is being typed. */
export function MentionList<Text extends Written>({ written, onMention }: Props<Text>) {
  const styles = useStyles();
  const users = useAppSelector(({ feed }) => feed.data.feedUsers.data);
  const name = typedName(written);
  const found = name && users ? searchChoices(users, name) : [];
  if (!found.length) return null;
  return (
    <View style={[styles.panel, { height: Math.min(found.length, 3.5) * ROW + 2 }]}>
      <List
        data={found}
        keyboardShouldPersistTaps="always"
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <Pressable isRow onPress={() => onMention({ ...written, ...mention(written, item) })} style={styles.row}>
            <Avatar data={item} size={30} source={{ uri: item.pic }} />
            <Text numberOfLines={1}>{choiceLabel(item)}</Text>
          </Pressable>
        )}
      />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  panel: {
    ...raised,
    backgroundColor: colors.card,
    borderColor: colors.border,
    borderRadius: radius.field,
    borderWidth: 1,
    marginBottom: 8,
    marginHorizontal: 8,
    overflow: 'hidden',
  },
  row: { gap: 12, height: ROW },
}));
