import { useEffect, useLayoutEffect } from 'react';
import { View } from 'react-native';

import { formatString } from '@/modules/body-map/formatString';
import { onBackPress } from '@/shared/feedback/onBackPress';
import { useLoaded } from '@/shared/loading/useLoaded';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { themed } from '@/shared/theme/Theme';
import { formatDay, today } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { BODY_PART_SELECT, bodyMapLeft, MAIN, setActiveBodyMapBottomSheet } from '../actions';
import { BodyMap } from '../components/BodyMap';
import { BodyMapSheet } from '../components/BodyMapSheet';
import { DayStrip } from '../components/DayStrip';
import { fetchBodyMapDataByDate } from '../operations';
import { useActiveDate, useReports } from '../useReports';
import { SelectAthlete } from './SelectAthlete';

const showList = setActiveBodyMapBottomSheet(MAIN);

/** The body map of one day. */
export function BodyMapScreen() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const isInFront = useIsInFront();
  const mode = useAppSelector(({ bodyMap }) => bodyMap.data.activeBodyMapModal);
  const part = useAppSelector(({ bodyMap }) => bodyMap.data.selectedBodyPart);
  const now = useClock(today);
  const date = useActiveDate();
  const { subject, path, answer } = useReports(date);
  const { hasFailed, reload } = useLoaded(({ bodyMap }) => bodyMap.data.day, path, fetchBodyMapDataByDate);

  useLayoutEffect(() => (isInFront ? () => void dispatch(bodyMapLeft()) : undefined), [dispatch, isInFront]);

  const isOverList = isInFront && mode !== MAIN;
  useEffect(() => (isOverList ? onBackPress(() => dispatch(showList)) : undefined), [dispatch, isOverList]);

  if (!subject) return <SelectAthlete />;
  return (
    <View onAccessibilityEscape={isOverList ? () => dispatch(showList) : undefined} style={styles.page}>
      {mode === BODY_PART_SELECT ? null : <DayStrip />}
      {part ? (
        <View style={styles.part}>
          <Text fontWeight="700" role="heading">
            {formatString(part.slug)}
            {date === now ? '' : `, ${formatDay(date, 'MMMM D')}`}
          </Text>
        </View>
      ) : null}
      <BodyMap isLoading={!answer && !hasFailed} />
      <BodyMapSheet hasFailed={hasFailed && !answer} onRetry={() => void reload()} />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  // As high as the row of days that it replaces, so that the figure stays under the finger.
  part: { alignItems: 'center', backgroundColor: colors.panel, height: 48, justifyContent: 'center' },
}));
