import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { PickList } from '@/shared/ui/lists/PickList';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setSelectedFilterGroups } from '../actions';
import { usePostForm } from '../entryForm';
import { useFeedGroups } from '../useAudience';

type Props = { chosen: number[]; onChange: (chosen: number[]) => void };

/** Ticks the groups that filter the list. */
export function FilterGroups() {
  const dispatch = useAppDispatch();
  const chosen = useAppSelector(({ feed }) => feed.data.selectedFilterGroups);
  return <GroupChoice chosen={chosen} onChange={(ids) => dispatch(setSelectedFilterGroups(ids))} />;
}

/** Ticks those that may see a post: the new one, or one that is being changed. */
export function PostGroups({ postId }: { postId?: number }) {
  const { values, write } = usePostForm(postId);
  return <GroupChoice chosen={values.groupIds} onChange={(groupIds) => write({ groupIds })} />;
}

function GroupChoice({ chosen, onChange }: Props) {
  const styles = useStyles();
  const groups = useFeedGroups();
  const toggle = (id: number) => {
    const others = chosen.filter((other) => other !== id);
    onChange(others.length < chosen.length ? others : [...chosen, id].sort((a, b) => a - b));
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
