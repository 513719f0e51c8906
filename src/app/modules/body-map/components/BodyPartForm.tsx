import { type ReactNode, useEffect } from 'react';
import { ScrollView, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { afterAutocorrect } from '@/shared/afterAutocorrect';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { growsWithText } from '@/shared/ui/fields/growsWithText';
import { SelectField } from '@/shared/ui/fields/SelectField';
import { SheetTextInput } from '@/shared/ui/fields/SheetTextInput';
import { LiveText } from '@/shared/ui/reader/LiveText';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import {
  BODY_PART_SELECT,
  inputBodyPartData,
  removeInputBodyPartData,
  setEnteredOn,
  setSelectedBodyPart,
} from '../actions';
import { dayPath, type Subject } from '../issues';
import { reportKey, saveReport } from '../operations';
import type { Entered } from '../types';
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

const NOTHING: Entered = {};

/** The form to report pain or soreness of one part. */
export function BodyPartForm({ subject, bodyPart }: { subject: Subject; bodyPart: string }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const hasTags = useCurrentUser().userOrgKelvraSettings?.heatMapTagsEnabled;
  const date = useActiveDate();
  const key = reportKey(dayPath(subject, date), bodyPart);
  const entered = useAppSelector(({ bodyMap }) => bodyMap.data.userInputs[key]) ?? NOTHING;
  const enter = (values: Entered) => dispatch(inputBodyPartData({ key, values }));
  const report = useReports(date).issues.find((issue) => issue.bodyPart === bodyPart);
  const { issueType, severity, region, status, additionalNotes } = { ...report, ...entered };
  const type = issueType?.toLowerCase() === 'soreness' ? 'soreness' : 'pain';
  const notes = additionalNotes ?? '';

  // The sheet closes a little later, and by then a refusal may have brought the report back.
  const isOpen = useAppSelector(({ bodyMap }) => bodyMap.data.activeBodyMapModal === BODY_PART_SELECT);
  useEffect(() => {
    if (isOpen && entered.severity !== undefined) {
      dispatch(setSelectedBodyPart({ slug: bodyPart, intensity: entered.severity + 1 }));
    }
  }, [dispatch, isOpen, bodyPart, entered.severity]);
  const isEntered = Object.keys(entered).length > 0;
  useEffect(() => {
    if (isOpen && isEntered) dispatch(setEnteredOn(date));
  }, [dispatch, isOpen, isEntered, date]);
  // Entries that were not saved are dropped.
  useEffect(() => (isOpen ? () => void dispatch(removeInputBodyPartData(key)) : undefined), [dispatch, isOpen, key]);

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
              onChange={(value) => enter({ region: value || null })}
              options={REGION_OPTIONS}
              placeholder={{ value: '', label: 'Select a region' }}
              value={region ?? undefined}
            />
          </Field>
          <Field label="Status (Optional)">
            <SelectField
              label="Status"
              onChange={(value) => enter({ status: value || null })}
              options={STATUS_OPTIONS}
              placeholder={{ value: '', label: 'Select a status' }}
              value={status ?? undefined}
            />
          </Field>
        </>
      ) : null}
      <Field label="Additional Notes (Optional)">
        <SheetTextInput
          {...growsWithText.props}
          aria-label="Additional Notes"
          maxLength={NOTE_MAX_LENGTH}
          multiline
          onChangeText={(text) => enter({ additionalNotes: text, over: entered.over ?? { additionalNotes: notes } })}
          placeholder="Additional notes related to this entry"
          returnKeyType="done"
          style={[styles.notes, growsWithText.style]}
          submitBehavior="blurAndSubmit"
          value={notes}
        />
        {notes.length >= NOTE_MAX_LENGTH ? (
          <Animated.View entering={FadeIn}>
            <LiveText color={colors.failure} isNew size="small">
              Character limit reached
            </LiveText>
          </Animated.View>
        ) : null}
      </Field>
      <Button
        isDisabled={entered.severity === undefined}
        label="SAVE"
        onPress={() => afterAutocorrect(() => dispatch(saveReport(subject, date, bodyPart)))}
      />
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
  // Room to scroll the last fields up from the foot of the screen.
  form: { gap: 20, paddingBottom: 400, paddingHorizontal: 16, paddingTop: 4 },
  field: { gap: 8 },
  notes: { minHeight: 96 },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
}));
