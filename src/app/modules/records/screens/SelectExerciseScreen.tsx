import { View } from 'react-native';

import { exerciseTypes } from '@/shared/exerciseTypes';
import { goBackTo } from '@/shared/navigation/openPage';
import { themed } from '@/shared/theme/Theme';
import { PickList } from '@/shared/ui/lists/PickList';
import { Tabs } from '@/shared/ui/Tabs';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setExerciseTypeFilter, setSelectedExercise } from '../leaderboardActions';
import { useTrackedExercises } from '../useTrackedExercises';

/** Chooses the exercise whose ranking shows. */
export function SelectExerciseScreen() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { exerciseType, selectedExercise } = useAppSelector(({ leaderboard }) => leaderboard.data);
  const { data, ...exercises } = useTrackedExercises();
  return (
    <View style={styles.page}>
      <Tabs chosen={exerciseType} onChoose={(type) => dispatch(setExerciseTypeFilter(type))} tabs={exerciseTypes} />
      <PickList
        {...exercises}
        chosenId={selectedExercise?.id}
        data={data?.filter(({ type }) => type === exerciseType)}
        onPick={(exercise) => {
          dispatch(setSelectedExercise(exercise));
          goBackTo('LeaderBoard');
        }}
        placeholder="Search Exercise"
      />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({ page: { backgroundColor: colors.page, flex: 1 } }));
