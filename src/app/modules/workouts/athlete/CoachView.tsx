import { setAthletePickerVisibility } from '@/shared/state/actions';
import { ChooseFirst } from '@/shared/ui/ChooseFirst';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

/** Stands in for an athlete's data until a coach has chosen one. */
export function CoachView() {
  const dispatch = useAppDispatch();
  const isProgram = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  return (
    <ChooseFirst
      button="Select an Athlete"
      onPress={() => dispatch(setAthletePickerVisibility(true))}
      title={isProgram ? 'Programs' : 'Workouts'}
    >
      <GlyphIcon name="lift" size={48} />
      <Text size="large" textAlign="center">
        {`Select an athlete below to view ${isProgram ? 'programs' : 'workouts'}`}
      </Text>
    </ChooseFirst>
  );
}
