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
import { afterAutocorrect } from '@/shared/afterAutocorrect';
import { useChange } from '@/shared/drafts/useDraft';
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

import { type OpenItem, openItemOf } from '../openItem';
import { useExercises } from '../useExercises';
import { ExerciseTabs } from './ExerciseTabs';

/** The form to leave the open item out. */
export function OptOut() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ workouts }) => workouts.data.isOptOutModalOpen);
  const openItem = useAppSelector(openItemOf);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Opt Out"
      onDismiss={() => dispatch(setOptOutModalOpen(false))}
      renderContent={() => (openItem ? <OptOutContent openItem={openItem} /> : null)}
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

type Choice = { reason: OptOutReasonNumber | 0; substitute?: Exercise; note: string };
const NOTHING: Choice = { reason: 0, note: '' };

function OptOutContent({ openItem }: { openItem: OpenItem }) {
  const styles = useStyles();
  // A change: it shows also while it is on its way.
  const { values, entered, send, ...draft } = useChange(`opt-out of item ${openItem.id}`, NOTHING, {
    name: `Your opt-out of ${openItem.item.title}`,
    // Nothing is sent without a reason.
    change: (chosen) =>
      submitOptOut(openItem.address, chosen.reason as OptOutReasonNumber, chosen.note, chosen.substitute?.id),
  });
  const { reason, substitute, note } = values;
  const isSaving = reason !== 0 && !entered;
  const write: typeof draft.write = isSaving ? () => undefined : draft.write;

  return (
    <View style={styles.content}>
      <Backdrop color="transparent" onPress={Keyboard.dismiss} />
      <TitleText size="heading" fontWeight="600">
        Opt Out
      </TitleText>
      <Text>Select a Reason for Opt Out</Text>
      <SelectField
        label="Reason"
        onChange={(value) => write({ reason: value })}
        options={reasons}
        placeholder={none}
        value={reason}
      />
      {openItem.item.substitutionEnabled ? (
        <Substitute
          openItem={openItem}
          onChoose={(exercise) => write({ substitute: exercise })}
          substitute={substitute}
        />
      ) : null}
      <SheetTextInput
        aria-label="Note"
        customHeight={120}
        multiline
        onChangeText={(text) => write({ note: text })}
        placeholder="Leave a note..."
        readOnly={isSaving}
        style={styles.note}
        value={note}
      />
      <Button isDisabled={!reason} isLoading={isSaving} label="Confirm" onPress={() => afterAutocorrect(send)} />
    </View>
  );
}

type SubstituteProps = { openItem: OpenItem; substitute?: Exercise; onChoose: (exercise: Exercise) => void };

function Substitute({ openItem, substitute, onChoose }: SubstituteProps) {
  const [isOpen, setIsOpen] = useState(false);
  const { exercise } = openItem.item;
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
