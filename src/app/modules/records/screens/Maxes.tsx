import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { AthleteSelectButton } from '@/modules/workouts';
import { exerciseTypes } from '@/shared/exerciseTypes';
import { useLoaded } from '@/shared/loading/useLoaded';
import { openPage } from '@/shared/navigation/openPage';
import { themed } from '@/shared/theme/Theme';
import type { ExerciseType } from '@/shared/types';
import { SearchComponent } from '@/shared/ui/fields/SearchComponent';
import { TitledList } from '@/shared/ui/lists/TitledList';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Tabs } from '@/shared/ui/Tabs';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { ComingMaxes, MaxColumns, MaxRow } from '../components/MaxRow';
import { Notice } from '../components/Notice';
import { setSearchTerm, setSelectedExerciseType } from '../maxesActions';
import { getMaxesForUser } from '../maxesOperations';
import { userMaxesPath } from '../maxPaths';

const tabs = [...exerciseTypes, { value: 'H' as const, label: 'Health' }];

/** The name of a result, by type of exercise. */
const resultName: Record<ExerciseType, string> = { L: 'Max', R: 'PR', C: 'PR', H: 'Latest' };

/** The maxes of the user whose data show, by type of exercise. */
export function Maxes() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const { bottom } = useSafeAreaInsets();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const { selectedExerciseType, filterOn, isSearchOn, searchTerm } = useAppSelector(({ maxes }) => maxes.data);
  const question = useAppSelector(userMaxesPath);
  const { data, hasFailed, reload } = useLoaded(({ maxes }) => maxes.data.userMaxes, question, getMaxesForUser);

  const term = searchTerm.toLowerCase();
  const rows = offlineOrOfflineModeOn
    ? []
    : (data ?? []).filter(
        ({ value, exerciseName }) =>
          !(filterOn && value == null) && (!term || exerciseName.toLowerCase().includes(term)),
      );
  const choose = (type: ExerciseType) => {
    if (type === selectedExerciseType) void reload();
    else dispatch(setSelectedExerciseType(type));
  };
  return (
    <View style={styles.page}>
      <TitledList
        contentContainerStyle={{ paddingBottom: admin ? 100 : 24 }}
        data={rows}
        headerTitle="Maxes"
        keyExtractor={({ exerciseId }) => String(exerciseId)}
        ListEmptyComponent={
          question === undefined && !offlineOrOfflineModeOn ? (
            <Notice text="No Athlete Selected" />
          ) : offlineOrOfflineModeOn || hasFailed ? (
            <NotLoaded onRetry={reload} text="The maxes could not be loaded." />
          ) : data ? (
            <Notice text="No max results to display" />
          ) : (
            <ComingMaxes />
          )
        }
        onRefresh={question === undefined ? undefined : reload}
        pinned={
          <>
            <Tabs chosen={selectedExerciseType} onChoose={choose} tabs={tabs} />
            {isSearchOn ? (
              <View style={styles.search}>
                <SearchComponent
                  handleSearch={(text) => dispatch(setSearchTerm(text))}
                  placeholder="Search"
                  text={searchTerm}
                />
              </View>
            ) : null}
          </>
        }
        renderItem={({ item }) => (
          <MaxRow
            max={item}
            onPress={() => openPage('MaxHistory', { exerciseId: item.exerciseId, exerciseName: item.exerciseName })}
          />
        )}
        showsVerticalScrollIndicator={false}
        title="Maxes/PRs"
      >
        {rows.length ? <MaxColumns result={resultName[selectedExerciseType]} /> : null}
      </TitledList>
      {admin ? (
        <View style={[styles.athlete, { bottom: Math.max(24, bottom + 16) }]}>
          <AthleteSelectButton />
        </View>
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  search: { paddingHorizontal: 16 },
  athlete: { left: 0, pointerEvents: 'box-none', position: 'absolute', right: 0 },
}));
