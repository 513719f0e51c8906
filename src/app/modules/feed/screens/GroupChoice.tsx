import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { PickList } from '@/shared/ui/PickList';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setSelectedEditPostGroups, setSelectedFeedPostGroups, setSelectedFilterGroups } from '../actions';
import { useFeedGroups } from '../useAudience';

const choices = {
  selectedFilterGroups: setSelectedFilterGroups,
  selectedFeedPostGroups: setSelectedFeedPostGroups,
  selectedEditPostGroups: setSelectedEditPostGroups,
};

/** A page on which groups are ticked for one purpose. */
export const groupChoice = (purpose: keyof typeof choices) => () => <GroupChoice purpose={purpose} />;

function GroupChoice({ purpose }: { purpose: keyof typeof choices }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const groups = useFeedGroups();
  const chosen = useAppSelector(({ feed }) => feed.data[purpose]) ?? [];
  const toggle = (id: number) => {
    const others = chosen.filter((other) => other !== id);
    const changed = others.length < chosen.length ? others : [...chosen, id].sort((a, b) => a - b);
    dispatch(choices[purpose](changed));
  };
  return (
    <View style={styles.page}>
      <PickList
        {...groups}
        chosenIds={chosen}
        mindsCapitals
        onPick={({ id }) => toggle(id)}
        placeholder="Search groups"
      />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({ page: { backgroundColor: colors.page, flex: 1 } }));
