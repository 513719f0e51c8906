import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { bodyMapStart, setFirstTime } from '@/modules/body-map';
import { checkFirstTimeVisit } from '@/shared/checkFirstTimeVisit';
import { showAlert } from '@/shared/feedback/alerts';
import { FeatureFlag } from '@/shared/flags/FeatureFlag';
import { openPage } from '@/shared/navigation/openPage';
import type { PageName } from '@/shared/navigation/pages';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { setIsViewingProgramLibrary } from '../actions';
import { shownDay } from '../day/chosenDay';
import { type ProgramMenuItem, setCurrentlySelectedProgramMenuItem, setIsProgramSheetOpen } from './programActions';
import { programList } from './programLists';
import { useProgramSubject } from './useProgramSubject';

/** The program menu: other pages and, in the program library, actions on the program or the day. */
export function ProgramMenu() {
  const isViewingPrograms = useAppSelector(({ workouts }) => workouts.data.isViewingProgramLibrary);
  return (
    <>
      <Places isViewingPrograms={isViewingPrograms} />
      {isViewingPrograms ? <ProgramChoices /> : null}
    </>
  );
}

function Places({ isViewingPrograms }: { isViewingPrograms: boolean }) {
  const dispatch = useAppDispatch();
  const isOverWorkout = useProgramSubject() === 'Workout';
  const bodyMapPage = useAppSelector(bodyMapStart);
  const [areHabitsNew, setHabitsNew] = useState(false);
  // The check is true only once.
  useEffect(() => {
    void checkFirstTimeVisit('BodyMapScreen').then((isFirst) => isFirst && dispatch(setFirstTime(true)));
    void checkFirstTimeVisit('HabitScreen').then(setHabitsNew);
  }, [dispatch]);

  const goTo = (page: PageName) => {
    dispatch(setIsProgramSheetOpen(false));
    openPage(page);
  };
  const openWorkouts = (item: ProgramMenuItem, isLibrary: boolean, page: PageName) => {
    dispatch(setCurrentlySelectedProgramMenuItem(item));
    dispatch(setIsViewingProgramLibrary(isLibrary));
    goTo(page);
  };

  return (
    <>
      <Entry
        icon="calendar"
        label={isViewingPrograms ? 'View Scheduled Workouts' : 'View Calendar'}
        onPress={() => openWorkouts('Calendar', false, isViewingPrograms ? 'Workouts' : 'Workout Calendar')}
      />
      {isOverWorkout ? (
        <Entry
          icon="folder"
          iconSize={32}
          label="View Program Library"
          onPress={() => openWorkouts('Program Library', true, 'ProgramLibrary')}
        />
      ) : null}
      <FeatureFlag flagKey="body-heat-maps">
        <Entry icon="target" label="Sorelight" onPress={() => goTo(bodyMapPage)} />
      </FeatureFlag>
      {isOverWorkout ? (
        <FeatureFlag flagKey="habit-tracking">
          <Entry
            icon="checkmark"
            iconSize={32}
            label="Habit Tracking"
            onPress={() => goTo(areHabitsNew ? 'HabitOnboardingOne' : 'HabitScreen')}
          />
        </FeatureFlag>
      ) : null}
    </>
  );
}

function ProgramChoices() {
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { allowDayBasedProgramRestarts } = useCurrentUser();
  const subject = useProgramSubject();
  const program = useAppSelector(({ programs }) => programs.data.selectedProgram);
  const hasWeeks = useAppSelector((state) => Boolean(programList('programWeeks')(state)?.length));
  const hasDay = useAppSelector(({ programs }) => programs.data.selectedProgramDay != null);
  const dayStatus = useAppSelector((state) => shownDay(state)?.status);
  const open = (page: ProgramMenuItem) => dispatch(setCurrentlySelectedProgramMenuItem(page));

  const reset = () =>
    program?.status === 'Not Started'
      ? showAlert("Can't Reset Program", 'Oops! You can only reset a program after it has been started.')
      : open('Reset');
  const completeProgram = () => {
    if (program?.status === 'Completed') {
      void showAlert('Already Marked Complete', 'You have already marked this program complete.');
    } else if (hasWeeks) open('Complete Program');
    else void showAlert("Oops! Can't mark complete", 'No workouts found in this program.');
  };
  const completeWorkout = () =>
    dayStatus === 'Completed'
      ? showAlert('Already Marked Complete', 'You have already marked this workout complete.')
      : open('Complete');
  const skipWorkout = () => {
    if (dayStatus === 'Completed') {
      void showAlert('Already Marked Complete', 'You can not skip an already completed workout.');
    } else if (dayStatus === 'Skipped') {
      void showAlert('Already Skipped', 'You have already marked this workout as "Skipped".');
    } else open('Skip');
  };

  return (
    <>
      {subject === 'Program' && allowDayBasedProgramRestarts ? (
        <Entry icon="history" iconColor={colors.lightBlue} label="Reset Program" onPress={reset} />
      ) : null}
      {subject === 'Program' ? (
        <Entry icon="checkmark" iconColor={colors.green} label="Mark Program Complete" onPress={completeProgram} />
      ) : null}
      {subject === 'Workout' && hasDay ? (
        <>
          <Entry icon="checkmark" iconColor={colors.green} label="Mark Workout Complete" onPress={completeWorkout} />
          <Entry icon="skip" label="Skip Workout" onPress={skipWorkout} />
        </>
      ) : null}
      {program?.description ? (
        <Entry icon="info" iconColor={colors.hint} label="Program Info" onPress={() => open('Info')} />
      ) : null}
    </>
  );
}

type EntryProps = { icon: GlyphName; iconSize?: number; iconColor?: string; label: string; onPress: () => unknown };

function Entry({ icon, iconSize = 30, iconColor, label, onPress }: EntryProps) {
  const styles = useStyles();
  return (
    <Pressable isRow onPress={onPress} role="menuitem" style={styles.entry}>
      <View style={styles.icon}>
        <GlyphIcon color={iconColor} name={icon} size={iconSize} />
      </View>
      <Text size="title" numberOfLines={1} style={styles.label}>
        {label}
      </Text>
    </Pressable>
  );
}

const useStyles = themed(() => ({
  // From edge to edge of the sheet.
  entry: { gap: 12, height: 48, marginHorizontal: -16 },
  icon: { alignItems: 'center', width: 36 },
  label: { flex: 1 },
}));
