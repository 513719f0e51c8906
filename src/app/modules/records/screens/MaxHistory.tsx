import { useState } from 'react';
import { View } from 'react-native';

import { useSent } from '@/shared/drafts/useDraft';
import { useTellAbout } from '@/shared/feedback/useTellAbout';
import { useLoaded } from '@/shared/loading/useLoaded';
import type { PageParams } from '@/shared/navigation/pages';
import { themed } from '@/shared/theme/Theme';
import { FloatingButton } from '@/shared/ui/FloatingButton';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PartNotLoaded } from '@/shared/ui/PartNotLoaded';
import { Tabs } from '@/shared/ui/Tabs';
import { actingUserId } from '@/store/actingUser';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { AddMaxSheet, type NewMaxOf } from '../components/AddMaxSheet';
import { MaxDatesSheet } from '../components/MaxDatesSheet';
import { MaxGraph } from '../components/MaxGraph';
import { MaxHistoryHeader } from '../components/MaxHistoryHeader';
import { MaxTable } from '../components/MaxTable';
import { Notice } from '../components/Notice';
import { getExerciseDetails, getMaxForExercise, getMaxHistory } from '../maxesOperations';
import { history, maxPath } from '../maxPaths';
import { type NewMaxForm, newMaxKey } from '../newMax';

const tabs = [
  { value: 'lastTen', label: 'Last 10' },
  { value: 'all', label: 'All' },
  { value: 'range', label: 'Date Range' },
] as const;

/** All maxes of one exercise, for the user whose data show. */
export function MaxHistory({ exerciseId, exerciseName }: PageParams['MaxHistory']) {
  const styles = useStyles();
  const { admin, accountCode, userSettings } = useCurrentUser();
  const userId = useAppSelector(actingUserId);
  const athlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  const athleteName = admin && athlete ? `${athlete.first} ${athlete.last}` : undefined;
  const path = useAppSelector((state) => maxPath(state, exerciseId));
  const [tab, setTab] = useState<(typeof tabs)[number]['value']>('lastTen');
  /** The part of the history that shows. Dates count once they are applied. */
  const [range, setRange] = useState(history.lastTen);
  const [isChoosingDates, setChoosingDates] = useState(false);
  const [newMax, setNewMax] = useState<NewMaxOf>();
  const [height, setHeight] = useState(0);

  const entries = useLoaded(({ maxes }) => maxes.data.maxHistory, path && path + range, getMaxHistory);
  const max = useLoaded(({ maxes }) => maxes.data.selectedMax, path, getMaxForExercise);
  const details = useLoaded(
    ({ maxes }) => maxes.data.exerciseDetails,
    `/accounts/${accountCode}/exercises/${exerciseId}`,
    getExerciseDetails,
  );
  const reload = () => {
    void entries.reload();
    for (const one of [max, details]) if (one.hasFailed) void one.reload();
  };
  const tell = useTellAbout(exerciseName);
  const subject = { userId: userId ?? 0, exerciseId };
  const sent = useSent<NewMaxForm>(newMaxKey(subject)).map(
    ({ values: { typed = {} } }) => `${Object.values(typed)[0]} ${max.data?.unitName ?? ''}`,
  );
  const mayChange = Boolean(admin || userSettings?.athleteMaxes);
  const exercise =
    mayChange && details.data?.prsAllowed && details.data.prDataFormat.tableColumns.length ? details.data : undefined;

  const show = (next: typeof tab) => {
    setTab(next);
    if (next === 'range') setChoosingDates(true);
    else if (history[next] === range) reload();
    else setRange(history[next]);
  };
  const showNewest = () => {
    setTab('lastTen');
    setRange(history.lastTen);
  };

  if (userId === undefined) return <Notice text="No Athlete Selected" />;
  return (
    <View style={styles.page}>
      <MaxHistoryHeader athlete={athleteName} details={details.data} name={exerciseName} />
      <Tabs chosen={tab} onChoose={show} tabs={tabs} />
      {entries.data && (max.hasFailed || details.hasFailed) ? (
        <PartNotLoaded onRetry={reload} text="Part of this could not be loaded." />
      ) : null}
      {exercise ? (
        <FloatingButton
          glyph="plus"
          label="Add Max"
          onPress={() => setNewMax({ subject, details: exercise, athlete: athleteName, unit: max.data?.unitName })}
        />
      ) : null}
      <View
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        // Measured before the page shows: otherwise the graph grows, and moves the table.
        ref={(view) => {
          if (view) setHeight(view.getBoundingClientRect().height);
        }}
        style={styles.body}
      >
        {entries.data?.length || sent.length || !(entries.data || entries.hasFailed) ? (
          <>
            <MaxGraph
              entries={entries.data}
              height={Math.max(150, Math.round(height * 0.37))}
              isMaxComing={!max.data && !max.hasFailed}
              max={max.data}
            />
            <MaxTable entries={entries.data} mayChange={mayChange} sent={sent} subject={subject} tell={tell} />
          </>
        ) : entries.data ? (
          <Notice text="No max history to display" />
        ) : (
          <NotLoaded onRetry={reload} text="The history could not be loaded." />
        )}
      </View>
      <AddMaxSheet newMax={newMax} onAdded={showNewest} onClose={() => setNewMax(undefined)} />
      <MaxDatesSheet
        isOpen={isChoosingDates}
        onApply={(start, end) => setRange(history.between(start, end))}
        onClose={() => setChoosingDates(false)}
      />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  body: { flex: 1 },
}));
