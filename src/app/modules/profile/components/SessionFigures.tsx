import type { ReactNode } from 'react';
import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { OneOrSum, SessionSummary } from '@/shared/types';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

import { PRInfoCard } from './PRInfoCard';
import { SessionInfoCard } from './SessionInfoCard';

type Props = { summary: Partial<SessionSummary>; infoCardBackgroundColor?: string; importedData?: ReactNode };

/** The figures of a session or of several days, and the new records. */
export function SessionFigures({ summary, infoCardBackgroundColor: backgroundColor, importedData }: Props) {
  const styles = useStyles();
  const { setsCompleted, repsCompleted, tonnage, sessionDurationDescription, newPRs } = summary;
  return (
    <View style={styles.page}>
      <View style={styles.pair}>
        <SessionInfoCard
          backgroundColor={backgroundColor}
          icon={{ name: 'list' }}
          title="Sets Completed"
          {...figure(setsCompleted)}
        />
        <SessionInfoCard
          backgroundColor={backgroundColor}
          icon={{ name: 'muscle' }}
          title="Total Reps"
          {...figure(repsCompleted)}
        />
      </View>
      <View style={styles.pair}>
        <SessionInfoCard
          backgroundColor={backgroundColor}
          icon={{ name: 'lift' }}
          title="Tonnage"
          {...figure(tonnage, 'Total Weight')}
        />
        <SessionInfoCard
          backgroundColor={backgroundColor}
          icon={{ name: 'clock' }}
          title="Session Duration"
          {...figure(sessionDurationDescription)}
        />
      </View>
      {importedData}
      <View style={styles.heading}>
        <GlyphIcon name="trophy" size={24} />
        <Text size="large" fontWeight="700" role="heading">
          New PR's
        </Text>
      </View>
      {newPRs?.length === 0 ? (
        <View style={styles.none}>
          <Text>No PRs for this session.</Text>
        </View>
      ) : null}
      {newPRs?.map(({ exerciseId, exerciseName, maxValue }) => (
        <PRInfoCard key={exerciseId} name={exerciseName} value={maxValue} />
      ))}
    </View>
  );
}

/** A session has a value, several days have a sum and an average. */
function figure(value: OneOrSum | undefined, bottom = '') {
  if (typeof value !== 'object') return { desc: oneDecimal(value), bottom };
  const { sum, average } = value;
  return { desc: oneDecimal(sum), bottom: average === undefined ? '' : `average: ${oneDecimal(average)}` };
}

const oneDecimal = <Of,>(value: Of) => (typeof value === 'number' ? Math.round(value * 10) / 10 : value);

const useStyles = themed(({ colors }) => ({
  page: { gap: 12 },
  pair: { flexDirection: 'row', gap: 12 },
  heading: { alignItems: 'center', flexDirection: 'row', gap: 8, paddingTop: 12 },
  none: {
    alignItems: 'center',
    backgroundColor: colors.card,
    borderRadius: radius.card,
    height: 60,
    justifyContent: 'center',
  },
}));
