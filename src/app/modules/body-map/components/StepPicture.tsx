import { StyleSheet, View } from 'react-native';

import { radius, raised } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

import { Body } from '../figure/Body';
import type { BodyPartIssue } from '../types';
import { ReportRow } from './ReportRow';
import { SeverityButtons } from './SeverityButtons';

const samples: Omit<BodyPartIssue, 'reportedDate'>[] = [
  { bodyPart: 'deltoids-right-front', issueType: 'pain', severity: 6 },
  { bodyPart: 'chest-right', issueType: 'soreness', severity: 3 },
  { bodyPart: 'quadriceps-left', issueType: 'pain', severity: 4 },
];

const ROW = 56;

/** A picture for a step of the tutorial, made of the screen's own parts. */
export function StepPicture({ step, height }: { step: number; height: number }) {
  const styles = useStyles();
  const { colors } = useTheme();
  // The picture ends at the knees.
  const scale = height / 270;
  const rows = samples.slice(0, Math.round((0.55 * height) / ROW));
  return (
    <View aria-hidden style={[styles.picture, { height }]}>
      {step === 0 ? (
        <>
          <View style={styles.enlarged}>
            <Body scale={2.6} />
          </View>
          <GlyphIcon color={colors.text} name="magnifying-glass" size={height * 0.4} style={styles.glass} />
        </>
      ) : null}
      {step === 1 ? (
        <Body
          colours={colors.severity.slice(3, 5)}
          data={[
            { slug: 'quadriceps-left', intensity: 2 },
            { slug: 'chest-right', intensity: 1 },
          ]}
          scale={scale}
        />
      ) : null}
      {step === 2 ? (
        <>
          <Body colours={colors.severity.slice(6)} data={[{ slug: 'deltoids-right-front' }]} scale={scale} />
          <View style={[styles.card, styles.severity]}>
            <Text fontWeight="700">Severity</Text>
            <SeverityButtons severity={6} size={35} />
          </View>
        </>
      ) : null}
      {step === 3 ? (
        <>
          <Body
            colours={colors.severity}
            data={samples.map(({ bodyPart, severity }) => ({ slug: bodyPart, intensity: severity + 1 }))}
            scale={scale}
          />
          <View style={[styles.card, styles.list]}>
            {rows.map((issue) => (
              <ReportRow issue={{ ...issue, reportedDate: '' }} key={issue.bodyPart} />
            ))}
          </View>
        </>
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  picture: { alignItems: 'center', overflow: 'hidden', pointerEvents: 'none', width: '100%' },
  enlarged: { marginLeft: -200, marginTop: -48 },
  glass: { position: 'absolute', right: 24, top: '15%' },
  card: {
    ...raised,
    backgroundColor: colors.card,
    borderColor: colors.border,
    borderRadius: radius.card,
    borderWidth: StyleSheet.hairlineWidth,
    left: 16,
    overflow: 'hidden',
    position: 'absolute',
    right: 16,
    top: '50%',
  },
  severity: { gap: 12, padding: 16 },
  list: { bottom: 4, top: 'auto' },
}));
