import { View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { useTellAbout } from '@/shared/feedback/useTellAbout';
import { buildTheme, ThemeProvider, themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { useIsMounted } from '@/shared/useIsMounted';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { type SelectedHabit, setSelectedHabit } from '../actions';
import { uncompleteHabit } from '../operations';

/** The sheet has light colours in the dark theme, too. */
const light = buildTheme();

/** Asks before a habit is marked as not done. */
export function UndoHabitSheet() {
  const dispatch = useAppDispatch();
  const { height } = useFrameSize();
  const selected = useAppSelector(({ habit }) => habit.data.selectedHabit);
  return (
    <AppBottomSheet
      background="white"
      isOpen={selected !== null}
      label="Undo habit"
      onDismiss={() => dispatch(setSelectedHabit(null))}
      renderContent={() => (selected ? <Question {...selected} /> : null)}
      snapPoints={[height > 800 ? '40%' : '50%']}
    />
  );
}

function Question({ habit, habitDay }: SelectedHabit) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { isRunning, run } = useOneAtATime();
  const isOpen = useIsMounted();
  const tell = useTellAbout(habit.name);
  const close = () => dispatch(setSelectedHabit(null));
  const undo = () =>
    run(async () => {
      const outcome = await dispatch(uncompleteHabit(habitDay, habit));
      if (outcome.status === 'failed') tell(outcome.text);
      else if (isOpen.current) close();
    });
  return (
    <ThemeProvider theme={light}>
      <View style={styles.page}>
        <Text color="#333333" fontWeight="700" size="title">
          Are you sure you want to undo{' '}
          <Text color="#d4af37" fontWeight="700" size="title">
            {habit.name}
          </Text>{' '}
          habit?
        </Text>
        <Text color="#666666">Undoing a habit will remove the connected data and streaks that go with it.</Text>
        <View style={styles.space} />
        <Button isDisabled={isRunning} label="No, keep habit data" look="outlined" onPress={close} />
        <Button isLoading={isRunning} label="Yes, delete habit data" look="dark" onPress={() => void undo()} />
      </View>
    </ThemeProvider>
  );
}

const useStyles = themed(() => ({
  page: { flex: 1, gap: 12, padding: 16 },
  space: { flex: 1 },
}));
