import { useState } from 'react';
import { View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { showAlert } from '@/shared/feedback/alerts';
import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { telling } from '@/shared/feedback/telling';
import { useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { CheckBox } from '@/shared/ui/fields/CheckBox';
import { Chips } from '@/shared/ui/fields/Chips';
import { DateRange } from '@/shared/ui/fields/DateRange';
import { FilterForm } from '@/shared/ui/fields/FilterForm';
import { FilterHeading } from '@/shared/ui/fields/FilterHeading';
import { SelectField } from '@/shared/ui/fields/SelectField';
import { PickList } from '@/shared/ui/lists/PickList';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useIsMounted } from '@/shared/useIsMounted';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { type LeaderboardFilters, setIsReanimatedBottomSheetOpen } from '../leaderboardActions';
import { applyFilters } from '../leaderboardOperations';
import { useLeaderboardGroups } from '../useLeaderboardGroups';

/** The filters of the leaderboard. */
export function FilterSheet() {
  const dispatch = useAppDispatch();
  const { height } = useFrameSize();
  const isOpen = useAppSelector(({ leaderboard }) => leaderboard.data.isReanimatedBottomSheetOpen);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Filters"
      onDismiss={() => dispatch(setIsReanimatedBottomSheetOpen(false))}
      renderContent={() => <Filters />}
      snapPoints={[height * 0.75]}
    />
  );
}

const genders = [
  { value: 2, label: 'Female' },
  { value: 1, label: 'Male' },
  { value: 3, label: 'Undefined' },
];

const CUSTOM = 4;
const timeFrames = [
  { value: 1, label: 'All Time' },
  { value: 2, label: 'Last 30 Days' },
  { value: 3, label: 'Today' },
  { value: CUSTOM, label: 'Custom' },
];

/** The filters count once they are applied. */
function Filters() {
  const dispatch = useAppDispatch();
  const applied = useAppSelector(({ leaderboard }) => leaderboard.data.appliedFilters);
  const [filters, setFilters] = useState(applied);
  const change = (changed: LeaderboardFilters) => setFilters((held) => ({ ...held, ...changed }));
  const { isRunning, run } = useOneAtATime();

  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isOpen = useIsMounted();
  const load = async (wanted: LeaderboardFilters) => {
    if (!offlineOrOfflineModeOn) return (await dispatch(telling(applyFilters(wanted)))).status === 'done';
    await showAlert('Error', 'Unavailable while offline');
    return false;
  };
  const apply = async () => {
    if ((await load(filters)) && isOpen.current) dispatch(setIsReanimatedBottomSheetOpen(false));
  };
  const clear = () => {
    setFilters({});
    void load({});
  };
  return (
    <FilterForm isApplying={isRunning} onApply={() => void run(apply)} onClear={clear}>
      <FilterHeading glyph="user" text="Filter By Gender" />
      <SelectField
        label="Gender"
        onChange={(gender) => change({ gender })}
        options={genders}
        placeholder={{ value: 0, label: 'Choose Gender', isDisabled: true }}
        value={filters.gender}
      />
      <FilterHeading glyph="group-alt" text="Filter By Associated Group(s)" />
      <GroupFilter filters={filters} onChange={change} />
      <FilterHeading glyph="calendar" text="Filter By Time Frame" />
      <SelectField
        label="Time Frame"
        onChange={(timeFrame) => change({ timeFrame, dateRangeStart: undefined, dateRangeEnd: undefined })}
        options={timeFrames}
        placeholder={{ value: 0, label: 'Select Time Frame', isDisabled: true }}
        value={filters.timeFrame}
      />
      {filters.timeFrame === CUSTOM ? (
        <DateRange
          end={filters.dateRangeEnd ?? {}}
          onEnd={(dateRangeEnd) => change({ dateRangeEnd })}
          onStart={(dateRangeStart) => change({ dateRangeStart })}
          start={filters.dateRangeStart ?? {}}
        />
      ) : null}
    </FilterForm>
  );
}

type GroupProps = { filters: LeaderboardFilters; onChange: (changed: LeaderboardFilters) => void };

function GroupFilter({ filters: { groupIds = [], mustBeInAllGroups = false }, onChange }: GroupProps) {
  const { colors } = useTheme();
  const groups = useLeaderboardGroups();
  const [isOpen, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  /** The ticked groups. They are chosen once that is confirmed. */
  const [ticked, setTicked] = useState(groupIds);
  const choose = (ids: number[]) => onChange({ groupIds: ids, mustBeInAllGroups: ids.length > 1 && mustBeInAllGroups });
  const without = (ids: number[], id: number) => ids.filter((other) => other !== id);
  const chosen = groups.data?.filter(({ id }) => groupIds.includes(id)) ?? [];
  return (
    <>
      {chosen.length ? (
        <Chips
          chips={chosen.map(({ id, name }) => ({ id, label: name }))}
          onRemove={(id) => {
            choose(without(groupIds, id));
            setTicked(without(ticked, id));
          }}
        />
      ) : null}
      <Button glyph="plus" label="Select Groups" look="outlined" onPress={() => setOpen(true)} />
      {groupIds.length > 1 ? (
        <View>
          <Text color={colors.quiet} size="small">
            Include Entries of Athletes that Belong to ...
          </Text>
          <CheckBox
            isChecked={!mustBeInAllGroups}
            label="ANY Of Selected Groups"
            onChange={() => onChange({ mustBeInAllGroups: false })}
          />
          <CheckBox
            isChecked={mustBeInAllGroups}
            label="ALL Of Selected Groups"
            onChange={() => onChange({ mustBeInAllGroups: true })}
          />
        </View>
      ) : null}
      <FullScreenModal
        isOpen={isOpen}
        onClose={() => {
          setTicked([]);
          setOpen(false);
        }}
        title="Select Group(s)"
      >
        <PickList
          {...groups}
          chosenIds={ticked}
          mindsCapitals
          onPick={({ id }) => setTicked(ticked.includes(id) ? without(ticked, id) : [...ticked, id])}
          onSearch={setSearch}
          placeholder="Search for a group"
          search={search}
        />
        <View style={{ padding: 16 }}>
          <Button
            label="Confirm Selected Groups"
            onPress={() => {
              choose([...ticked].sort((a, b) => a - b));
              setOpen(false);
            }}
          />
        </View>
      </FullScreenModal>
    </>
  );
}
