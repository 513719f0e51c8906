import { themed, useTheme } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';
import { SelectField } from '@/shared/ui/fields/SelectField';
import { Text } from '@/shared/ui/Text';

import { ConfirmButton } from '../../components/ConfirmButton';
import { useEntered, useOpenItem } from '../../useOpenItem';

const MASTERED = 1;
const statuses = [
  { value: MASTERED, label: 'I have mastered this' },
  { value: 2, label: 'I am still working on this' },
];
const none = { value: 0, label: 'Select Progression Status' };

/** Asks whether the athlete has mastered a step of a progression. */
export function Progressions() {
  const styles = useStyles();
  const { colors } = useTheme();
  const { item, handleChange, handleSubmit } = useOpenItem();
  const { rows } = useEntered();
  const saved = item.progressionStepMastered ? MASTERED : 2;
  const status = Number(rows[0]?.status ?? saved);
  return (
    <Card style={styles.card}>
      <Text textAlign="center">Select current status for this step</Text>
      <SelectField
        label="Progression status"
        onChange={(chosen) => handleChange([{ status: chosen }])}
        options={statuses}
        placeholder={none}
        value={status}
      />
      <ConfirmButton
        isDisabled={!status}
        isSaved={status === saved}
        onPress={() => handleSubmit({ level: item.progressionLevel ?? 0, mastered: status === MASTERED }, true)}
      />
      <Text color={colors.quiet} size="small" textAlign="center">
        *All steps in a level must be mastered to move on to the next level.
      </Text>
    </Card>
  );
}

const useStyles = themed(() => ({ card: { gap: 16, marginHorizontal: 16, padding: 16 } }));
