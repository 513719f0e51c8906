import { SessionFigures } from '@/modules/profile';
import { textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Text } from '@/shared/ui/Text';

import { useProgramList } from './useProgramList';

/** The summary of a program's day. */
export function ProgramDaySummary({ infoCardBackgroundColor }: { infoCardBackgroundColor?: string }) {
  const styles = useStyles();
  const { data: summary, hasFailed, reload } = useProgramList('dayBasedWorkoutSessionSummary');
  if (hasFailed) return <NotLoaded onRetry={reload} text="The summary could not be loaded." />;
  if (!summary) return null;
  if (!summary.hasData) return <Text style={styles.nothing}>No Data</Text>;
  return <SessionFigures infoCardBackgroundColor={infoCardBackgroundColor} summary={summary} />;
}

const useStyles = themed(() => ({
  nothing: { fontSize: textSize.large, fontWeight: '600', paddingVertical: 48, textAlign: 'center' },
}));
