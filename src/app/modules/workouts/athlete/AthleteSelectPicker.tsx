import { useState } from 'react';
import { View } from 'react-native';

import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { setAthletePickerVisibility } from '@/shared/state/actions';
import { useAthletes } from '@/shared/state/useAthletes';
import { themed } from '@/shared/theme/Theme';
import { CustomSwitch, switchRow } from '@/shared/ui/fields/CustomSwitch';
import { PickList } from '@/shared/ui/lists/PickList';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setHiddenWorkoutsToggle } from '../actions';
import { loadChosenDay } from '../day/dayOperations';
import { chooseAthlete } from './chooseAthlete';

/** Lets a coach choose whose data the app shows. Opens over any screen, by its flag in the store. */
export function AthleteSelectPicker() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ shared }) => shared.data.isAthletePickerVisible);
  const [search, setSearch] = useState('');
  const close = () => {
    dispatch(setAthletePickerVisibility(false));
    // With or without the hidden workouts, as they have been switched.
    void dispatch(loadChosenDay({ isQuiet: true }));
  };
  return (
    <FullScreenModal isOpen={isOpen} onClose={close} title="Select an Athlete">
      <Athletes onSearch={setSearch} search={search} />
      <HiddenWorkouts />
    </FullScreenModal>
  );
}

function Athletes(search: { search: string; onSearch: (text: string) => void }) {
  const dispatch = useAppDispatch();
  return (
    <PickList
      {...useAthletes()}
      {...search}
      hasPicture
      onPick={(athlete) => dispatch(chooseAthlete(athlete))}
      placeholder="Search athlete by name"
    />
  );
}

function HiddenWorkouts() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { showHiddenWorkoutsToggle, hiddenWorkoutsToggle } = useAppSelector(({ workouts }) => workouts.ui);
  if (!showHiddenWorkoutsToggle) return null;
  const text = 'View workouts hidden from athletes';
  return (
    <View {...switchRow} style={styles.panel}>
      <Text style={styles.text}>{text}</Text>
      <CustomSwitch
        aria-label={text}
        customColor={styles.on.color}
        onValueChange={() => void dispatch(setHiddenWorkoutsToggle(!hiddenWorkoutsToggle))}
        value={hiddenWorkoutsToggle}
      />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  panel: {
    alignItems: 'center',
    borderTopColor: colors.border,
    borderTopWidth: 1,
    flexDirection: 'row',
    gap: 16,
    minHeight: 64,
    paddingHorizontal: 16,
  },
  text: { flex: 1 },
  on: { color: colors.green },
}));
