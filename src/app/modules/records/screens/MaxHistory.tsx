import { useState } from 'react';
import { View } from 'react-native';

import type { PageParams } from '@/shared/navigation/pages';
import { themed } from '@/shared/theme/Theme';
import { FloatingButton } from '@/shared/ui/FloatingButton';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Tabs } from '@/shared/ui/Tabs';
import { useLoaded } from '@/shared/useLoaded';
import { actingUserId } from '@/store/actingUser';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { AddMaxSheet, type NewMaxOf } from '../components/AddMaxSheet';
import { MaxDatesSheet } from '../components/MaxDatesSheet';
import { MaxGraph } from '../components/MaxGraph';
import { MaxHistoryHeader } from '../components/MaxHistoryHeader';
import { MaxTable } from '../components/MaxTable';
import { Notice } from '../components/Notice';
import { getExerciseDetails, getMaxForExercise, getMaxHistory, maxPath } from '../maxesOperations';

const tabs = [
  { value: 'lastTen', label: 'Last 10' },
  { value: 'all', label: 'All' },
  { value: 'range', label: 'Date Range' },
] as const;
const queries = { lastTen: '?limit=10', all: '' };

/** Every max of one exercise, of the user whose data show. */
export function MaxHistory({ exerciseId, exerciseName }: PageParams['MaxHistory']) {
  const styles = useStyles();
  const { admin, accountCode, userSettings } = useCurrentUser();
  const userId = useAppSelector(actingUserId);
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  const athleteName = admin && athlete ? `${athlete.first} ${athlete.last}` : undefined;
  const path = useAppSelector((state) => maxPath(state, exerciseId));
  const [tab, setTab] = useState<(typeof tabs)[number]['value']>('lastTen');
  /** Of what shows. Dates count once they are applied. */
  const [query, setQuery] = useState(queries.lastTen);
  const [isChoosingDates, setChoosingDates] = useState(false);
  const [newMax, setNewMax] = useState<NewMaxOf>();
  const [height, setHeight] = useState(0);

  const history = useLoaded(({ maxes }) => maxes.data.maxHistory, path && `${path}/history${query}`, getMaxHistory);
  const { data: max, hasFailed: hasMaxFailed } = useLoaded(
    ({ maxes }) => maxes.data.selectedMax,
    path,
    getMaxForExercise,
  );
  const { data: details } = useLoaded(
    ({ maxes }) => maxes.data.exerciseDetails,
    `/accounts/${accountCode}/exercises/${exerciseId}`,
    getExerciseDetails,
  );
  const mayChange = Boolean(admin || userSettings?.athleteMaxes);

  const show = (next: typeof tab) => {
    setTab(next);
    if (next === 'range') setChoosingDates(true);
    else if (queries[next] === query) void history.reload();
    else setQuery(queries[next]);
  };
  // It has been loaded already.
  const showNewest = () => {
    setTab('lastTen');
    setQuery(queries.lastTen);
  };

  const entries = history.data;
  if (userId === undefined) return <Notice text="No Athlete Selected" />;
  return (
    <View style={styles.page}>
      <MaxHistoryHeader athlete={athleteName} details={details} name={exerciseName} />
      <Tabs chosen={tab} onChoose={show} tabs={tabs} />
      <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={styles.body}>
        {entries?.length || (!entries && !history.hasFailed) ? (
          <>
            <MaxGraph
              entries={entries}
              height={Math.max(150, Math.round(height * 0.37))}
              isMaxComing={!max && !hasMaxFailed}
              max={max}
            />
            <MaxTable entries={entries} mayChange={mayChange} subject={{ userId, exerciseId }} />
          </>
        ) : entries ? (
          <Notice text="No max history to display" />
        ) : (
          <NotLoaded onRetry={history.reload} text="The history could not be loaded." />
        )}
      </View>
      {details?.prsAllowed && mayChange ? (
        <FloatingButton
          glyph="plus"
          label="Add Max"
          onPress={() => setNewMax({ subject: { userId, exerciseId }, details, athlete: athleteName })}
        />
      ) : null}
      <AddMaxSheet newMax={newMax} onAdded={showNewest} onClose={() => setNewMax(undefined)} />
      <MaxDatesSheet
        isOpen={isChoosingDates}
        onApply={(start, end) => setQuery(`?dateRangeStart=${start}&dateRangeEnd=${end}`)}
        onClose={() => setChoosingDates(false)}
      />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  body: { flex: 1 },
}));
