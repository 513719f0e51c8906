import type { Pages } from '@/shared/loading/useLoadedPages';

import { Button } from '../Button';
import { PartNotLoaded } from '../PartNotLoaded';

type Props = Omit<Pages, 'onScroll'> & {
  label: string;
  /** Says that they could not be loaded. */
  text: string;
  look?: 'plain';
};

/** For lists that load more only when their user asks for it. Nothing after the last page. */
export function MoreButton({ hasMore, hasMoreFailed, isLoadingMore, loadMore, text, label, look }: Props) {
  const ask = () => loadMore(true);
  if (!hasMore) return null;
  if (hasMoreFailed) return <PartNotLoaded onRetry={ask} style={{ paddingHorizontal: 0 }} text={text} />;
  return <Button isLoading={isLoadingMore} label={label} look={look} onPress={ask} />;
}
