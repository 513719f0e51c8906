import { View } from 'react-native';

import { useChange, useDraft } from '@/shared/drafts/useDraft';
import type { PageParams } from '@/shared/navigation/pages';
import { themed } from '@/shared/theme/Theme';
import { PickList } from '@/shared/ui/lists/PickList';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setSelectedFilterGroups } from '../actions';
import { entryKey, heldEntry, NEW_POST, postValuesOf, useEmptyPost } from '../entryForm';
import type { FeedPost } from '../types';
import { useFeedGroups } from '../useAudience';

type Props = { chosen: number[]; onChange: (chosen: number[]) => void };

/** Chooses the groups that filter the list. */
export function FilterGroups() {
  const dispatch = useAppDispatch();
  const chosen = useAppSelector(({ feed }) => feed.data.selectedFilterGroups);
  return <GroupChoice chosen={chosen} onChange={(ids) => dispatch(setSelectedFilterGroups(ids))} />;
}

/** Chooses the groups that may see the new post. */
export function NewPostGroups() {
  const { values, write } = useDraft(NEW_POST, useEmptyPost());
  return <GroupChoice chosen={values.groupIds} onChange={(groupIds) => write({ groupIds })} />;
}

/** Chooses the groups that may see a post that is being changed. */
export function ChangedPostGroups({ postId }: PageParams['SelectEditGroupsModal']) {
  const post = useAppSelector((state) => heldEntry(state, { postId })) as FeedPost | undefined;
  const empty = useEmptyPost();
  const { values, write } = useChange(entryKey({ postId }), post ? postValuesOf(post) : empty);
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
