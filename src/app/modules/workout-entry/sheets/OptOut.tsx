import { useState } from 'react';
import { Keyboard, View } from 'react-native';

import {
  fetchAllLiftExercisesForAccount,
  fetchSimilarExercisesByExerciseId,
  type OptOutReasonNumber,
  setOptOutModalOpen,
  submitOptOut,
} from '@/modules/workouts';
import { phone } from '@/platform/phone';
import { themed } from '@/shared/theme/Theme';
import type { Exercise } from '@/shared/types';
import { Backdrop } from '@/shared/ui/Backdrop';
import { Button } from '@/shared/ui/Button';
import { ExercisePicker } from '@/shared/ui/fields/ExercisePicker';
import { PickerField } from '@/shared/ui/fields/PickerField';
import { SelectField } from '@/shared/ui/fields/SelectField';
import { SheetTextInput } from '@/shared/ui/fields/SheetTextInput';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { type Entry, openEntry } from '../entry';
import { useExercises } from '../useExercises';
import { ExerciseTabs } from './ExerciseTabs';

/** The form to leave the open item out. */
export function OptOut() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ workouts }) => workouts.data.isOptOutModalOpen);
  const entry = useAppSelector(openEntry);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Opt Out"
      onDismiss={() => dispatch(setOptOutModalOpen(false))}
      renderContent={() => (entry ? <OptOutContent entry={entry} /> : null)}
      snapPoints={[phone === 'ios' ? 650 : 750]}
    />
  );
}

/** The service has the same names for the reasons. */
const reasons: { value: OptOutReasonNumber; label: string }[] = [
  { value: 1, label: 'Injury' },
  { value: 2, label: 'Prohibited' },
  { value: 3, label: 'Lack of Equipment' },
  { value: 5, label: 'Other' },
];
const none = { value: 0, label: 'Select a Reason' } as const;

function OptOutContent({ entry }: { entry: Entry }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const isSaving = useAppSelector(({ workouts }) => workouts.ui.isOptOutSubmitLoading);
  const [reason, setReason] = useState<OptOutReasonNumber | 0>(0);
  const [substitute, setSubstitute] = useState<Exercise>();
  const [note, setNote] = useState('');

  const submit = () => {
    if (reason) void dispatch(submitOptOut(entry.address, reason, note, substitute?.id));
  };

  return (
    <View style={styles.content}>
      <Backdrop color="transparent" onPress={Keyboard.dismiss} />
      <TitleText size="heading" fontWeight="600">
        Opt Out
      </TitleText>
      <Text>Select a Reason for Opt Out</Text>
      <SelectField label="Reason" onChange={setReason} options={reasons} placeholder={none} value={reason} />
      {entry.item.substitutionEnabled ? (
        <Substitute entry={entry} onChoose={setSubstitute} substitute={substitute} />
      ) : null}
      <SheetTextInput
        aria-label="Note"
        customHeight={120}
        multiline
        onChangeText={setNote}
        placeholder="Leave a note..."
        style={styles.note}
      />
      <Button isDisabled={!reason} isLoading={isSaving} label="Confirm" onPress={submit} />
    </View>
  );
}

type SubstituteProps = { entry: Entry; substitute?: Exercise; onChoose: (exercise: Exercise) => void };

function Substitute({ entry, substitute, onChoose }: SubstituteProps) {
  const [isOpen, setIsOpen] = useState(false);
  const { exercise } = entry.item;
  const similar = useExercises(
    ({ workouts }) => workouts.data.similarExercisesForOptOut,
    exercise?.id ? `similarTo=${exercise.id}` : undefined,
    fetchSimilarExercisesByExerciseId,
  );
  const all = useExercises(
    ({ workouts }) => workouts.data.optOutAllExercises,
    'type=L',
    fetchAllLiftExercisesForAccount,
  );
  const first = similar.hasFailed || similar.data?.length === 0 ? 'All' : 'Similar To';
  const [tab, setTab] = useState<typeof first>();
  const close = () => {
    setIsOpen(false);
    setTab(undefined);
  };

  return (
    <>
      <Text>Substitute with Another Exercise (Optional)</Text>
      <PickerField chosen={substitute?.name} onPress={() => setIsOpen(true)} placeholder="Select an Exercise" />
      <ExercisePicker
        chosenId={substitute?.id}
        {...((tab ?? first) === 'All' ? all : similar)}
        isOpen={isOpen}
        onChoose={(exercise) => {
          onChoose(exercise);
          close();
        }}
        onClose={close}
        tabs={<ExerciseTabs chosen={tab ?? first} onChoose={setTab} />}
      />
    </>
  );
}

const useStyles = themed(() => ({
  content: { flex: 1, gap: 12, paddingHorizontal: 16 },
  note: { marginBottom: 8, marginTop: 8 },
}));
