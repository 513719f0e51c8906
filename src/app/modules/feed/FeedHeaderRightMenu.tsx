import { openPage } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsFeedSearching } from './actions';

/** The filter by groups, orange while one is chosen, and the search. */
export function FeedHeaderRightMenu() {
  const dispatch = useAppDispatch();
  const isFiltered = useAppSelector(({ feed }) => feed.data.selectedFilterGroups.length > 0);
  const isSearching = useAppSelector(({ feed }) => feed.data.isFeedSearching);
  return (
    <>
      <IconButton
        color={isFiltered ? 'orange' : undefined}
        glyph="group"
        label="Filter by group"
        onPress={() => openPage('GroupFilterModalScreen')}
        size={32}
      />
      <IconButton
        glyph={isSearching ? 'remove' : 'magnifying-glass-alt'}
        label={isSearching ? 'Close search' : 'Search the feed'}
        onPress={() => dispatch(setIsFeedSearching(!isSearching))}
        size={isSearching ? 18 : 22}
      />
    </>
  );
}
