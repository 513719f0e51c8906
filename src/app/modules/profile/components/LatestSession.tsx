import type { ReactNode } from 'react';
import { ActivityIndicator, View } from 'react-native';

import { formatDay } from '@/shared/dates';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppSelector } from '@/store/hooks';

import { SessionFigures } from './SessionFigures';

type Props = {
  infoCardBackgroundColor?: string;
  tab?: string;
  /** What was loaded last is not what is to show here. */
  isOther?: boolean;
  /** The day's, which may be there without a session. */
  importedData?: ReactNode;
};

/** The summary that was loaded last: of the latest session, of a date or of several days. */
export function LatestSession({ infoCardBackgroundColor, tab, isOther = false, importedData }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isLoading = useAppSelector(({ profile }) => profile.ui.isLatestSessionLoading);
  const { latestSession, latestSessionError } = useAppSelector(({ profile }) => profile.data);

  if (isLoading || (isOther && !offlineOrOfflineModeOn)) {
    return <ActivityIndicator aria-label="Loading" color={colors.text} size="large" style={styles.wait} />;
  }
  if (isOther || latestSessionError || !latestSession?.hasData) {
    return (
      <>
        <Text style={styles.nothing}>{isOther || latestSessionError ? 'No Data Available' : 'No Data'}</Text>
        {importedData}
      </>
    );
  }
  const { sessionDate } = latestSession;
  return (
    <>
      {tab === 'Latest Session' && sessionDate ? (
        <View style={styles.date}>
          <Text>{formatDay(sessionDate, 'MMMM D, YYYY')}</Text>
        </View>
      ) : null}
      <SessionFigures
        importedData={importedData}
        infoCardBackgroundColor={infoCardBackgroundColor}
        summary={latestSession}
      />
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  wait: { paddingVertical: 48 },
  nothing: { fontSize: 18, fontWeight: '600', paddingVertical: 48, textAlign: 'center' },
  date: {
    alignSelf: 'center',
    backgroundColor: colors.overlay,
    borderRadius: 16,
    marginBottom: 12,
    paddingHorizontal: 16,
    paddingVertical: 6,
  },
}));
