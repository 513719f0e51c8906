import { openPage } from '@/shared/navigation/openPage';
import { IconButton } from '@/shared/ui/IconButton';
import { useAppSelector } from '@/store/hooks';

/** The filter by groups: orange while one is chosen. */
export function FeedHeaderRightMenu() {
  const isFiltered = useAppSelector(({ feed }) => Object.values(feed.data.selectedFilterGroups).includes(true));
  return (
    <IconButton
      glyph="group"
      size={32}
      color={isFiltered ? 'orange' : undefined}
      label="Filter by group"
      onPress={() => openPage('GroupFilterModalScreen')}
    />
  );
}
