import { View } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { PartNotLoaded } from '@/shared/ui/PartNotLoaded';
import { Pressable } from '@/shared/ui/Pressable';
import { ShadedPicture } from '@/shared/ui/ShadedPicture';
import { Shimmer } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { setIsViewingProgramLibrary } from '../actions';
import { ProgressStatus } from '../components/ProgressStatus';
import { useProgramList } from '../programs/useProgramList';
import { usePrograms } from '../programs/usePrograms';
import type { DayBasedProgram } from '../types';
import { CARD_WIDTH, CardCarousel } from './CardCarousel';

/** The programs to choose from, if there are any. */
export function ProgramWidget() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { data: programs, hasFailed, reload } = useProgramList('programs');
  const { handleOpenProgram } = usePrograms();
  const open = (program: DayBasedProgram) => {
    dispatch(setIsViewingProgramLibrary(true));
    handleOpenProgram(program);
    openPage('ProgramSessions');
  };

  if (hasFailed)
    return <PartNotLoaded onRetry={reload} style={styles.missing} text="The programs could not be loaded." />;
  if (!programs) return <ProgramLoading />;
  if (programs.length === 0) return null;
  return (
    <CardCarousel
      data={programs}
      keyExtractor={({ dayBasedProgramId }) => String(dayBasedProgramId)}
      renderItem={({ item }) => <ProgramPicture onPress={() => open(item)} program={item} />}
    />
  );
}

function ProgramPicture({ program, onPress }: { program: DayBasedProgram; onPress: () => void }) {
  const styles = useStyles();
  const { programName, status, statusColorCode, media } = program;
  return (
    <Pressable onPress={onPress} style={styles.card}>
      <ShadedPicture source={media?.mediaUrl} />
      <Text size="title" style={styles.text}>
        Program Library
      </Text>
      <Text size="heading" fontWeight="700" numberOfLines={4} style={styles.text}>
        {programName}
      </Text>
      <View style={styles.status}>
        <ProgressStatus color="white" size="large" status={status} statusColor={statusColorCode} />
      </View>
    </Pressable>
  );
}

function ProgramLoading() {
  const styles = useStyles();
  return (
    <Shimmer style={styles.loading}>
      <View style={styles.ground} />
    </Shimmer>
  );
}

const useStyles = themed(({ colors }) => ({
  card: {
    backgroundColor: '#636161',
    borderRadius: radius.card,
    gap: 4,
    height: 270,
    justifyContent: 'flex-start',
    overflow: 'hidden',
    padding: 24,
  },
  text: { color: 'white' },
  status: { bottom: 24, left: 24, position: 'absolute', right: 24 },
  missing: { alignSelf: 'center', paddingHorizontal: 0, width: `${100 * CARD_WIDTH}%` },
  loading: { alignSelf: 'center', borderRadius: radius.card, width: `${100 * CARD_WIDTH}%` },
  ground: { backgroundColor: colors.card, height: 270 },
}));
