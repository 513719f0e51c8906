import { useState } from 'react';
import { View } from 'react-native';

import { fetchExercisesByTagIDForAccount } from '@/modules/workouts';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';
import { ExercisePicker } from '@/shared/ui/fields/ExercisePicker';
import { PickerField } from '@/shared/ui/fields/PickerField';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { OfflineDisabled } from '@/shared/ui/OfflineDisabled';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

import { CoachOnly } from '../../components/CoachOnly';
import { EntryButton } from '../../components/EntryButton';
import { useExercises } from '../../useExercises';
import { useEntered, useOpenItem } from '../../useOpenItem';

/** Lets the athlete choose an exercise with the item's tag. */
export function TagSelect() {
  const styles = useStyles();
  const { colors } = useTheme();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const { item, handleChange, handleSubmit } = useOpenItem();
  const { rows, isSaving } = useEntered();
  const [isOpen, setIsOpen] = useState(false);
  const exercises = useExercises(
    ({ workouts }) => workouts.data.exercisesForTag,
    item.tag && `tagId=${item.tag.id}`,
    fetchExercisesByTagIDForAccount,
  );
  const saved = item.exercise;
  const picked = rows[0] as { exerciseId: number; name: string } | undefined;
  const chosen = picked?.exerciseId === saved?.id ? undefined : picked;

  return (
    <View style={styles.page}>
      {offlineOrOfflineModeOn ? (
        <View style={styles.line}>
          <GlyphIcon name="offline" size={12} />
          <Text size="small">Selecting an exercise is unavailable while offline</Text>
        </View>
      ) : null}
      <OfflineDisabled>
        <Card style={[styles.card, offlineOrOfflineModeOn && styles.disabled]}>
          <Text textAlign="center">Select an exercise and click "Confirm"</Text>
          {saved ? (
            <View style={styles.line}>
              <GlyphIcon color={colors.green} name="checkmark" size={18} />
              <Text size="title" fontWeight="700" style={styles.saved}>
                {saved.name}
              </Text>
            </View>
          ) : null}
          <PickerField chosen={chosen?.name} onPress={() => setIsOpen(true)} placeholder="Select an Exercise" />
          <CoachOnly>
            <EntryButton
              isDisabled={!chosen?.exerciseId}
              isSaving={isSaving}
              onPress={() => chosen && handleSubmit({ exerciseId: chosen.exerciseId })}
              title="Confirm"
            />
          </CoachOnly>
        </Card>
      </OfflineDisabled>
      <ExercisePicker
        chosenId={picked?.exerciseId ?? saved?.id}
        {...exercises}
        isOpen={isOpen}
        onChoose={({ id, name }) => {
          handleChange([{ exerciseId: id, name }]);
          setIsOpen(false);
        }}
        onClose={() => setIsOpen(false)}
      />
    </View>
  );
}

const useStyles = themed(() => ({
  page: { gap: 12, paddingHorizontal: 16 },
  line: { alignItems: 'center', flexDirection: 'row', gap: 8, justifyContent: 'center' },
  saved: { flexShrink: 1 },
  card: { gap: 16, padding: 16 },
  disabled: { opacity: 0.5 },
}));
