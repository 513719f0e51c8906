import type { ReactNode } from 'react';
import { View } from 'react-native';

import { radius, textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { formatDay } from '@/shared/time/dates';
import type { SessionSummary } from '@/shared/types';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Spinner } from '@/shared/ui/Spinner';
import { Text } from '@/shared/ui/Text';

import { SessionFigures } from './SessionFigures';

type Props = {
  /** From `useLoaded`. */
  summary: { data?: SessionSummary; hasFailed: boolean; reload: () => unknown };
  infoCardBackgroundColor?: string;
  tab?: string;
  /** The user has asked for a reload. Other loads leave the last summary in place. */
  isReloading?: boolean;
  /** The day's imported data, which may exist without a session. */
  importedData?: ReactNode;
};

/** The summary of the latest session, of a date or of several days. */
export function LatestSession({ infoCardBackgroundColor, tab, isReloading = false, importedData, ...loaded }: Props) {
  const styles = useStyles();
  const { data: summary, hasFailed, reload } = loaded.summary;
  if (isReloading || !(summary || hasFailed)) return <Spinner style={styles.wait} />;
  if (!summary?.hasData) {
    return (
      <>
        {summary ? (
          <Text style={styles.nothing}>No Data</Text>
        ) : (
          <NotLoaded onRetry={reload} text="The summary could not be loaded." />
        )}
        {importedData}
      </>
    );
  }
  const { sessionDate } = summary;
  return (
    <>
      {tab === 'Latest Session' && sessionDate ? (
        <View style={styles.date}>
          <Text>{formatDay(sessionDate, 'MMMM D, YYYY')}</Text>
        </View>
      ) : null}
      <SessionFigures importedData={importedData} infoCardBackgroundColor={infoCardBackgroundColor} summary={summary} />
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  wait: { paddingVertical: 48 },
  nothing: { fontSize: textSize.large, fontWeight: '600', paddingVertical: 48, textAlign: 'center' },
  date: {
    alignSelf: 'center',
    backgroundColor: colors.panel,
    borderRadius: radius.round,
    marginBottom: 12,
    paddingHorizontal: 16,
    paddingVertical: 6,
  },
}));
