import { ScrollView, View } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { themed } from '@/shared/theme/Theme';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { actingUserId } from '@/store/actingUser';
import { useAppSelector } from '@/store/hooks';

import { CoachView } from '../athlete/CoachView';
import { TrainingTitle } from '../athlete/TrainingTitle';
import { NoResults } from '../components/NoResults';
import type { DayBasedProgram } from '../types';
import { contentTexts } from './countText';
import { ProgramCard, ProgramCardPlaceholders } from './ProgramCard';
import { useProgramList } from './useProgramList';
import { useProgramPage } from './useProgramPage';
import { usePrograms } from './usePrograms';

/** The programs for training at one's own pace. */
export function ProgramLibrary() {
  const hasUser = useAppSelector((state) => actingUserId(state) !== undefined);
  useProgramPage();
  return hasUser ? <Programs /> : <CoachView />;
}

function Programs() {
  const styles = useStyles();
  const { data: programs, hasFailed, reload } = useProgramList('programs');
  const { handleOpenProgram } = usePrograms();
  const open = (program: DayBasedProgram) => {
    handleOpenProgram(program);
    openPage('ProgramSessions');
  };
  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.page}>
      <TrainingTitle title="Program Library" />
      <View style={styles.cards}>
        {programs?.map((program) => (
          <ProgramCard
            chosenBackGroundColor="#F5F5F5"
            handlePress={() => open(program)}
            imageSource={program.media?.mediaUrl}
            key={program.dayBasedProgramId}
            {...contentTexts(program.numberOfWeeks, 'Week', program)}
            title={program.programName}
          />
        ))}
        {programs || hasFailed ? null : <ProgramCardPlaceholders />}
      </View>
      {programs?.length === 0 ? <NoResults /> : null}
      {hasFailed ? <NotLoaded onRetry={reload} text="The programs could not be loaded." /> : null}
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  content: { flexGrow: 1 },
  cards: { paddingHorizontal: 16 },
}));
