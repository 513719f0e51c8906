import { ScrollView, View } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { themed } from '@/shared/theme/Theme';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import type { DayBasedProgramDay } from '../types';
import { contentTexts } from './countText';
import { ProgramCard, ProgramCardPlaceholders } from './ProgramCard';
import { ProgramHeader } from './ProgramHeader';
import { programList } from './programLists';
import { useProgramList } from './useProgramList';
import { useProgramPage } from './useProgramPage';
import { usePrograms } from './usePrograms';

/** The days of a program's week. */
export function ProgramDay() {
  const styles = useStyles();
  const { data: days, hasFailed, isGone, reload } = useProgramList('programWeek');
  const next = useAppSelector(programList('programActive'));
  const { handleOpenDay } = usePrograms();
  useProgramPage();

  const open = (day: DayBasedProgramDay) => {
    handleOpenDay(day);
    openPage('Workouts');
  };

  return (
    <View style={styles.page}>
      <ProgramHeader />
      <ScrollView contentContainerStyle={styles.content}>
        {days?.map((day) => {
          const isNextSession = day.trueDayNum === next?.trueDayNum && day.trueWeekNum === next.trueWeekNum;
          const title = day.title || day.dayTitle;
          return (
            <ProgramCard
              handlePress={() => open(day)}
              height={isNextSession ? 220 : 190}
              isNextSession={isNextSession}
              key={day.trueDayNum}
              {...contentTexts(day.numberOfItems, 'Item', day)}
              subtitle={day.dayTitle === title ? undefined : day.dayTitle}
              title={title}
            />
          );
        })}
        {days?.length === 0 ? <Text style={styles.notice}>There are no program days available</Text> : null}
        {days || hasFailed ? null : <ProgramCardPlaceholders height={190} />}
        {hasFailed ? <NotLoaded isGone={isGone} onRetry={reload} text="The program days could not be loaded." /> : null}
      </ScrollView>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  content: { padding: 16 },
  notice: { color: colors.hint, fontSize: 28, paddingVertical: 32, textAlign: 'center' },
}));
