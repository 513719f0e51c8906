import { useState } from 'react';
import { View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { exerciseTypes } from '@/shared/exerciseTypes';
import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { useLoaded } from '@/shared/loading/useLoaded';
import { themed, useTheme } from '@/shared/theme/Theme';
import type { ExerciseType } from '@/shared/types';
import { CustomSwitch, switchRow } from '@/shared/ui/fields/CustomSwitch';
import { DateRange } from '@/shared/ui/fields/DateRange';
import { ExercisePicker } from '@/shared/ui/fields/ExercisePicker';
import { FilterForm } from '@/shared/ui/fields/FilterForm';
import { FilterHeading } from '@/shared/ui/fields/FilterHeading';
import { PickerField } from '@/shared/ui/fields/PickerField';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { PickList } from '@/shared/ui/lists/PickList';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Tabs } from '@/shared/ui/Tabs';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { type JournalFilters, journalActions, setAppliedFilters, setIsReanimatedBottomSheetOpen } from '../actions';

/** The filters of the journal. */
export function FilterSheet() {
  const dispatch = useAppDispatch();
  const { height } = useFrameSize();
  const isOpen = useAppSelector(({ journal }) => journal.data.isReanimatedBottomSheetOpen);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Filter"
      onDismiss={() => dispatch(setIsReanimatedBottomSheetOpen(false))}
      renderContent={() => <Filters />}
      snapPoints={[height * 0.8]}
    />
  );
}

/** The filters count once they are applied. */
function Filters() {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const applied = useAppSelector(({ journal }) => journal.data.appliedFilters);
  const isOfAll = useAppSelector(({ journal }) => journal.data.currentPage === 'All Athletes');
  const [filters, setFilters] = useState(applied);
  const change = (changed: JournalFilters) => setFilters({ ...filters, ...changed });
  const apply = () => {
    dispatch(setAppliedFilters(filters));
    dispatch(setIsReanimatedBottomSheetOpen(false));
  };
  const clear = () => {
    setFilters({});
    dispatch(setAppliedFilters({}));
  };
  const { mediaOnly = false } = filters;
  return (
    <FilterForm onApply={apply} onClear={clear}>
      <View {...switchRow} style={styles.media}>
        <GlyphIcon color={colors.hint} name="camera" size={30} />
        <Text color={mediaOnly ? colors.text : colors.quiet} style={styles.text}>
          Media only
        </Text>
        <CustomSwitch
          aria-label="Media only"
          customColor={colors.green}
          onValueChange={(isOn) => change({ mediaOnly: isOn })}
          value={mediaOnly}
        />
      </View>
      <FilterHeading glyph="calendar" text="Filter By Date Range" />
      <DateRange
        end={filters.dateRangeEnd ?? {}}
        onEnd={(dateRangeEnd) => change({ dateRangeEnd })}
        onStart={(dateRangeStart) => change({ dateRangeStart })}
        start={filters.dateRangeStart ?? {}}
      />
      <FilterHeading glyph="lift" text="Filter By Associated Exercise" />
      <ExerciseFilter chosen={filters.exerciseFilter} onChoose={(exerciseFilter) => change({ exerciseFilter })} />
      {isOfAll ? (
        <>
          <FilterHeading glyph="group-alt" text="Filter By Associated Group" />
          <GroupFilter chosen={filters.groupFilter} onChoose={(groupFilter) => change({ groupFilter })} />
        </>
      ) : null}
    </FilterForm>
  );
}

type FilterProps<Filter> = { chosen: Filter | undefined; onChoose: (filter: Filter) => void };

function ExerciseFilter({ chosen, onChoose }: FilterProps<NonNullable<JournalFilters['exerciseFilter']>>) {
  const { accountCode } = useCurrentUser();
  const [isOpen, setOpen] = useState(false);
  const [type, setType] = useState<ExerciseType>('L');
  const { data, ...exercises } = useLoaded(
    ({ journal }) => journal.data.allExercises,
    `/accounts/${accountCode}/exercises`,
    journalActions.fetchExercises,
  );
  const close = () => {
    setOpen(false);
    setType('L');
  };
  return (
    <>
      <PickerField
        chosen={chosen?.name}
        isOpen={isOpen}
        onPress={() => setOpen(true)}
        placeholder="Select an Exercise"
      />
      <ExercisePicker
        chosenId={chosen?.id}
        {...exercises}
        data={data?.filter((exercise) => exercise.type === type)}
        isOpen={isOpen}
        onChoose={({ id, name }) => {
          onChoose({ id, name });
          close();
        }}
        onClose={close}
        tabs={<Tabs chosen={type} onChoose={setType} tabs={exerciseTypes} />}
      />
    </>
  );
}

function GroupFilter({ chosen, onChoose }: FilterProps<NonNullable<JournalFilters['groupFilter']>>) {
  const { accountCode } = useCurrentUser();
  const [isOpen, setOpen] = useState(false);
  const groups = useLoaded(
    ({ journal }) => journal.data.allGroups,
    `/accounts/${accountCode}/groups`,
    journalActions.fetchGroups,
  );
  return (
    <>
      <PickerField chosen={chosen?.name} isOpen={isOpen} onPress={() => setOpen(true)} placeholder="Select a Group" />
      <FullScreenModal isOpen={isOpen} onClose={() => setOpen(false)} title="Select Group">
        <PickList
          {...groups}
          chosenId={chosen?.id}
          onPick={(group) => {
            onChoose(group);
            setOpen(false);
          }}
          placeholder="Search Group Name"
        />
      </FullScreenModal>
    </>
  );
}

const useStyles = themed(() => ({
  media: { alignItems: 'center', flexDirection: 'row', gap: 12, minHeight: 48 },
  text: { flex: 1 },
}));
