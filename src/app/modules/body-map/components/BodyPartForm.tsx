import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { discardChange } from '@/shared/sendWritten';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { SelectField } from '@/shared/ui/SelectField';
import { SheetTextInput } from '@/shared/ui/SheetTextInput';
import { Text } from '@/shared/ui/Text';
import { useWritten } from '@/shared/useWritten';
import { enqueue } from '@/store/enqueue';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import { MAIN, setActiveBodyMapBottomSheet, setSelectedBodyPart } from '../actions';
import { dayPath, type Subject } from '../issues';
import { reportThing } from '../operations';
import type { BodyPartIssue } from '../types';
import { useActiveDate, useReports } from '../useReports';
import { SeverityButtons } from './SeverityButtons';

const NOTE_MAX_LENGTH = 250;
const optionsOf = (labels: string[]) => labels.map((label) => ({ value: label, label }));
const TYPE_OPTIONS = [
  { value: 'pain', label: 'Pain' },
  { value: 'soreness', label: 'Soreness' },
] as const;
const REGION_OPTIONS = optionsOf(['Upper', 'Lower', 'Inner', 'Outer']);
const STATUS_OPTIONS = optionsOf(['New Issue', 'Awaiting Assessment', 'Receiving Treatment', 'Rehabilitation']);

type Entered = Partial<Omit<BodyPartIssue, 'id' | 'userId' | 'bodyPart' | 'reportedDate'>>;

/** Reports pain or soreness of one part. */
export function BodyPartForm({ subject, bodyPart }: { subject: Subject; bodyPart: string }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const hasTags = useCurrentUser().userOrgKelvraSettings?.heatMapTagsEnabled;
  // It keeps its day past midnight.
  const [date] = useState(useActiveDate());
  const thing = reportThing(dayPath(subject, date), bodyPart);
  const { values: entered, write: enter } = useWritten<Entered>(thing, {}, { isChange: true });
  const report = useReports(date).issues.find((issue) => issue.bodyPart === bodyPart);
  const { issueType = 'pain', severity, region, status, additionalNotes = '' } = { ...report, ...entered };
  const type = issueType.toLowerCase() === 'soreness' ? 'soreness' : 'pain';

  useEffect(() => {
    if (entered.severity !== undefined) {
      dispatch(setSelectedBodyPart({ slug: bodyPart, intensity: entered.severity + 1 }));
    }
  }, [dispatch, bodyPart, entered.severity]);
  // Left without saving, it starts anew.
  useEffect(() => () => void dispatch(discardChange(thing)), [dispatch, thing]);

  const save = () => {
    if (severity === undefined) return;
    const issue: BodyPartIssue = { ...report, ...entered, bodyPart, severity, issueType: type, reportedDate: date };
    dispatch(enqueue('submitBodyMapData', { ...subject, issue }));
    dispatch(setActiveBodyMapBottomSheet(MAIN));
    dispatch(setSelectedBodyPart(''));
  };

  return (
    <ScrollView contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
      <Field label="Type">
        <SelectField
          label="Type"
          onChange={(value) => enter({ issueType: value })}
          options={TYPE_OPTIONS}
          value={type}
        />
      </Field>
      <Field label="Severity">
        <SeverityButtons onChange={(value) => enter({ severity: value })} severity={severity} />
        <View style={styles.ends}>
          <Text size="small">Not Painful</Text>
          <Text size="small">Extremely Painful</Text>
        </View>
      </Field>
      {hasTags ? (
        <>
          <Field label="Region (Optional)">
            <SelectField
              label="Region"
              onChange={(value) => enter({ region: value || undefined })}
              options={REGION_OPTIONS}
              placeholder={{ value: '', label: 'Select a region' }}
              value={region}
            />
          </Field>
          <Field label="Status (Optional)">
            <SelectField
              label="Status"
              onChange={(value) => enter({ status: value || undefined })}
              options={STATUS_OPTIONS}
              placeholder={{ value: '', label: 'Select a status' }}
              value={status}
            />
          </Field>
        </>
      ) : null}
      <Field label="Additional Notes (Optional)">
        <SheetTextInput
          aria-label="Additional Notes"
          customHeight={96}
          maxLength={NOTE_MAX_LENGTH}
          multiline
          onChangeText={(text) => enter({ additionalNotes: text })}
          placeholder="Additional notes related to this entry"
          returnKeyType="done"
          submitBehavior="blurAndSubmit"
          textAlignVertical="top"
          value={additionalNotes}
        />
        {additionalNotes.length >= NOTE_MAX_LENGTH ? (
          <Animated.View entering={FadeIn}>
            <Text aria-live="polite" color={colors.red} size="small">
              Character limit reached
            </Text>
          </Animated.View>
        ) : null}
      </Field>
      <Button isDisabled={entered.severity === undefined} label="SAVE" onPress={save} />
    </ScrollView>
  );
}

function Field({ label, children }: { label: string; children: ReactNode }) {
  const styles = useStyles();
  return (
    <View style={styles.field}>
      <Text fontWeight="600">{label}</Text>
      {children}
    </View>
  );
}

const useStyles = themed(() => ({
  // What lies below can be drawn up from the foot of the screen.
  form: { gap: 20, paddingBottom: 400, paddingHorizontal: 16, paddingTop: 4 },
  field: { gap: 8 },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
}));
