import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setMaxesFilter, toggleSearch } from '../maxesActions';

/** Buttons to hide exercises without a max, and to open the search. */
export function MaxesHeaderButtons() {
  const dispatch = useAppDispatch();
  const { filterOn, isSearchOn } = useAppSelector(({ maxes }) => maxes.data);
  return (
    <>
      <IconButton
        glyph={filterOn ? 'invisible' : 'visible'}
        label={filterOn ? 'Show exercises without a max' : 'Hide exercises without a max'}
        onPress={() => dispatch(setMaxesFilter(!filterOn))}
        size={22}
      />
      <IconButton
        glyph={isSearchOn ? 'remove' : 'magnifying-glass-alt'}
        label={isSearchOn ? 'Close search' : 'Search'}
        onPress={() => dispatch(toggleSearch(!isSearchOn))}
        size={20}
      />
    </>
  );
}
