import { type ReactNode, useState } from 'react';
import { ActivityIndicator, Keyboard, Pressable, View } from 'react-native';

import type { Exercise } from '@/modules/workouts';
import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { setEmbeddedUrl } from '@/shared/state/actions';
import { themed, useTheme } from '@/shared/theme/Theme';
import { searchChoices } from '@/shared/ui/choices';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { List } from '@/shared/ui/List';
import { SearchComponent } from '@/shared/ui/SearchComponent';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

type ListProps = {
  /** Undefined while they load. */
  exercises: Exercise[] | undefined;
  chosenId: number | undefined;
  onChoose: (exercise: Exercise) => void;
};
type Props = ListProps & { isOpen: boolean; onClose: () => void; tabs?: ReactNode };

/** One exercise out of a list, over the whole screen. */
export function ExercisePicker({ isOpen, onClose, tabs, ...list }: Props) {
  return (
    <FullScreenModal isOpen={isOpen} onClose={onClose} title="Select an Exercise">
      {tabs}
      <ExerciseList {...list} />
    </FullScreenModal>
  );
}

function ExerciseList({ exercises, chosenId, onChoose }: ListProps) {
  const styles = useStyles();
  const { colors } = useTheme();
  const [search, setSearch] = useState('');
  return (
    <View style={styles.page}>
      <View style={styles.search}>
        <SearchComponent handleSearch={setSearch} placeholder="Search Exercise" />
      </View>
      {exercises ? (
        <List
          data={searchChoices(exercises, search)}
          extraData={chosenId}
          keyboardShouldPersistTaps="handled"
          keyExtractor={({ id }) => String(id)}
          ListEmptyComponent={<Text style={styles.nothing}>Nothing found</Text>}
          onScrollBeginDrag={Keyboard.dismiss}
          renderItem={({ item }) => (
            <ExerciseRow exercise={item} isChosen={item.id === chosenId} onPress={() => onChoose(item)} />
          )}
          showsVerticalScrollIndicator={false}
        />
      ) : (
        <ActivityIndicator color={colors.text} size="large" style={styles.nothing} />
      )}
    </View>
  );
}

function ExerciseRow({ exercise, isChosen, onPress }: { exercise: Exercise; isChosen: boolean; onPress: () => void }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { name, videoUrl } = exercise;
  return (
    <View style={styles.row}>
      <Pressable
        aria-pressed={isChosen}
        onPress={onPress}
        role="button"
        style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
      >
        <Text fontSize={18} fontWeight={isChosen ? '700' : undefined} numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        {isChosen ? <GlyphIcon color={colors.green} name="checkmark" size={18} /> : null}
      </Pressable>
      {videoUrl ? (
        <Pressable
          aria-label={`Play video of ${name}`}
          onPress={() => dispatch(setEmbeddedUrl(videoUrl))}
          role="button"
          style={({ pressed }) => [styles.play, pressed && styles.pressed]}
        >
          <GlyphIcon name="play" size={18} />
        </Pressable>
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1 },
  search: { paddingHorizontal: 16 },
  nothing: { color: colors.lightText[1], padding: 24, textAlign: 'center' },
  row: { borderBottomColor: colors.border, borderBottomWidth: 1, flexDirection: 'row', marginHorizontal: 16 },
  choice: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: 12,
    minHeight: 64,
    outlineColor: colors.focus[0],
    outlineOffset: -2,
  },
  pressed: { opacity: 0.5 },
  name: { flex: 1 },
  play: { alignItems: 'center', justifyContent: 'center', outlineColor: colors.focus[0], width: 56 },
}));
