import type { ReactNode } from 'react';
import { View } from 'react-native';

import { radius, textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { formatDay } from '@/shared/time/dates';
import { Spinner } from '@/shared/ui/Spinner';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppSelector } from '@/store/hooks';
import { hasFailed, shown } from '@/store/loaded';

import { SessionFigures } from './SessionFigures';

type Props = {
  /** The path of the summary. */
  path: string | undefined;
  infoCardBackgroundColor?: string;
  tab?: string;
  /** The user has asked for a reload. Other loads leave the last summary in place. */
  isReloading?: boolean;
  /** The day's imported data, which may exist without a session. */
  importedData?: ReactNode;
};

/** The summary of the latest session, of a date or of several days. The caller loads it. */
export function LatestSession({ path, infoCardBackgroundColor, tab, isReloading = false, importedData }: Props) {
  const styles = useStyles();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const held = useAppSelector(({ profile }) => profile.data.latestSession);
  const summary = shown(held, path);
  const isNone = path !== undefined && held.gone === path;
  const isMissing = !summary && !isNone && (offlineOrOfflineModeOn || hasFailed(held, path));

  if (isReloading || !(summary || isNone || isMissing)) {
    return <Spinner style={styles.wait} />;
  }
  if (!summary?.hasData) {
    return (
      <>
        <Text style={styles.nothing}>{isMissing ? 'No Data Available' : 'No Data'}</Text>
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
