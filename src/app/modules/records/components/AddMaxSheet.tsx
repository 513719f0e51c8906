import { useRef, useState } from 'react';
import { ScrollView, type TextInput, View } from 'react-native';

import { phone } from '@/platform/phone';
import { useDraft } from '@/shared/drafts/useDraft';
import { useOpenForm } from '@/shared/drafts/useOpenForm';
import { showAlert } from '@/shared/feedback/alerts';
import { useTellAbout } from '@/shared/feedback/useTellAbout';
import { selectsOnFocus } from '@/shared/selectsOnFocus';
import { themed, useTheme } from '@/shared/theme/Theme';
import { formattedDate } from '@/shared/time/formattedDate';
import { useUserToday } from '@/shared/time/useUserToday';
import { typedInto } from '@/shared/typedNumber';
import { Button } from '@/shared/ui/Button';
import { CheckBox } from '@/shared/ui/fields/CheckBox';
import { DayButton } from '@/shared/ui/fields/DayButton';
import { fieldLook } from '@/shared/ui/fields/fieldLook';
import { SheetTextInput } from '@/shared/ui/fields/SheetTextInput';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';

import { createMaxRecordForExercise } from '../maxesOperations';
import type { MaxSubject } from '../maxPaths';
import { newMaxKey, type ResultColumn, readResult, suggestedResult } from '../newMax';
import type { ExerciseDetails } from '../types';

/** What the form was opened for. */
export type NewMaxOf = {
  subject: MaxSubject;
  details: ExerciseDetails;
  athlete: string | undefined;
  /** The unit of the result, as the athlete reads it. */
  unit: string | undefined;
};

type Props = {
  /** Opens the sheet. */
  newMax: NewMaxOf | undefined;
  onClose: () => void;
  /** The max has been saved, perhaps after the sheet was closed. */
  onAdded: () => void;
};

export function AddMaxSheet({ newMax, onClose, onAdded }: Props) {
  // What the form shows until the sheet has closed.
  const [last, setLast] = useState(newMax);
  if (newMax && newMax !== last) setLast(newMax);
  return (
    <AppBottomSheet
      isOpen={newMax !== undefined}
      label="Add Max"
      onDismiss={onClose}
      renderContent={() => (last ? <AddMaxForm {...last} onAdded={onAdded} onClose={onClose} /> : null)}
      snapPoints={[430]}
    />
  );
}

const inputName = ({ valueDescription }: ResultColumn) =>
  valueDescription.charAt(0).toUpperCase() + valueDescription.slice(1).toLowerCase();

/** The first number is the result, and labelled with its unit, unless that is seconds. */
const labelOf = (column: ResultColumn, place: number, unit: string | undefined) => {
  const name = inputName(column);
  return place || !unit || name.toLowerCase().startsWith(unit) ? name : `${name} (${unit})`;
};

const keyboards = { FLOAT: 'decimal-pad', INTEGER: 'number-pad' } as const;

function AddMaxForm({ subject, details, athlete, unit, onClose, onAdded }: NewMaxOf & Omit<Props, 'newMax'>) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { tableColumns: columns } = details.prDataFormat;
  const today = useUserToday();
  const [suggested] = useState(() => suggestedResult(columns));
  const empty = { typed: suggested, day: today, isCurrent: false };
  const tell = useTellAbout(details.name);
  const draft = useDraft(newMaxKey(subject), empty, {
    name: 'Your max',
    create: ({ typed, ...max }) =>
      createMaxRecordForExercise(subject, { ...max, values: readResult(columns, typed) ?? {} }),
    tell,
    onArrived: onAdded,
  });
  const { values: form, write: change, isSending, send } = useOpenForm(draft, onClose);
  const submit = () => {
    if (!readResult(columns, form.typed)) return void showAlert('Error', 'Missing required fields');
    void send({ tell });
  };
  const inputs = useRef<(TextInput | null)[]>([]);

  if (!columns.length) return null;
  return (
    <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
      <View>
        <TitleText fontWeight="700" textAlign="center">
          Add Max
        </TitleText>
        {/* Named, as coaches enter maxes for one athlete after another. */}
        <Text color={colors.quiet} numberOfLines={2} textAlign="center">
          {athlete ? `${details.name}, ${athlete}` : details.name}
        </Text>
      </View>
      <View style={styles.columns}>
        {columns.map((column, place) => (
          <View key={column.valueName} style={columns.length > 1 ? styles.half : styles.whole}>
            <Text fontWeight="600" size="small">
              {labelOf(column, place, unit)}
            </Text>
            <SheetTextInput
              aria-label={labelOf(column, place, unit)}
              keyboardType={keyboards[column.valueType]}
              onChangeText={(text) => change({ typed: { ...form.typed, [column.valueName]: typedInto(column, text) } })}
              placeholder={inputName(column)}
              onSubmitEditing={() => inputs.current[place + 1]?.focus()}
              ref={(input) => {
                inputs.current[place] = input;
              }}
              returnKeyType={phone === 'android' ? 'next' : 'done'}
              selectTextOnFocus={selectsOnFocus}
              // With "submit" the keyboard stays open for the next field.
              submitBehavior={place < columns.length - 1 ? 'submit' : 'blurAndSubmit'}
              value={form.typed[column.valueName]}
            />
          </View>
        ))}
      </View>
      <View style={styles.whole}>
        <Text fontWeight="600" size="small">
          Max Date
        </Text>
        <DayButton day={form.day} label="Max Date" onChoose={(day) => change({ day })} style={styles.day}>
          <View style={styles.dayText}>
            <Text size="large">{formattedDate(form.day).displayFormat}</Text>
            <GlyphIcon color={colors.hint} name="calendar" size={20} />
          </View>
        </DayButton>
      </View>
      <CheckBox isChecked={form.isCurrent} label="Set as Current Max" onChange={(isCurrent) => change({ isCurrent })} />
      <Button isLoading={isSending} label="Submit" onPress={submit} />
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { gap: 16, paddingBottom: 16, paddingHorizontal: 16 },
  columns: {
    alignItems: 'flex-end',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 12,
  },
  half: { gap: 6, width: '48%' },
  whole: { gap: 6, width: '100%' },
  day: { ...fieldLook(colors), paddingHorizontal: 15 },
  dayText: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
}));
