import { View } from 'react-native';

import { SearchComponent } from '@/shared/ui/fields/SearchComponent';
import { Tabs } from '@/shared/ui/Tabs';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setGlobalSearchTerm, setIsFeedSearching, setIsFeedShowing } from '../actions';

const tabs = [
  { value: 'posts', label: 'Posts', glyph: 'feed' },
  { value: 'records', label: 'PRs', glyph: 'ribbon' },
] as const;

/** The top of the feed: posts or personal records, and the search. */
export function FeedHead() {
  const dispatch = useAppDispatch();
  const isFeedShowing = useAppSelector(({ feed }) => feed.data.isFeedShowing);
  const isFeedSearching = useAppSelector(({ feed }) => feed.data.isFeedSearching);
  const globalSearchTerm = useAppSelector(({ feed }) => feed.data.globalSearchTerm);
  const chosen = isFeedShowing ? 'posts' : 'records';
  return (
    <View>
      <Tabs
        chosen={chosen}
        onChoose={(value) => value !== chosen && dispatch(setIsFeedShowing(value === 'posts'))}
        tabs={tabs}
      />
      {isFeedSearching ? (
        <View style={{ paddingHorizontal: 16 }}>
          <SearchComponent
            autoFocus={!globalSearchTerm}
            onClose={() => dispatch(setIsFeedSearching(false))}
            onSubmit={(term) => dispatch(setGlobalSearchTerm(term))}
            placeholder="Search for a feed post"
            text={globalSearchTerm}
          />
        </View>
      ) : null}
    </View>
  );
}
