import { useLoadedPages } from '@/shared/loading/useLoadedPages';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppSelector } from '@/store/hooks';
import { isLoading, type Loaded, shown } from '@/store/loaded';

import { countQuestion, listQuestion, pinnedQuestion } from './feedQuestions';
import { fetchFeed } from './operations';
import { useFeedGroups } from './useAudience';

/**
 * The posts to show, pinned ones first. An organisation without groups has no feed. Until the groups have loaded, it
 * counts as having one.
 */
export function useFeedList() {
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const groups = useFeedGroups();
  const hasFeed = groups.data ? groups.data.length > 0 : !groups.hasFailed;
  const question = useAppSelector(listQuestion);
  const list = useLoadedPages(
    ({ feed }) => feed.data.feed,
    hasFeed ? question : undefined,
    (_, page) => fetchFeed(page),
  );
  const pinned = useAppSelector((state) => shown(state.feed.data.pinnedFeed, pinnedQuestion(state)));
  // Otherwise the part above the posts would push them down when it comes.
  const isTopComing = useAppSelector((state) => {
    const { pinnedFeed, feedPRCount } = state.feed.data;
    const isComing = (held: Loaded<unknown>, of: string) => isLoading(held, of) && !shown(held, of);
    return isComing(pinnedFeed, pinnedQuestion(state)) || isComing(feedPRCount, countQuestion(state));
  });

  const pages = { ...list, hasFeed, question };
  if (!hasFeed) {
    const nothing = offlineOrOfflineModeOn ? 'Feed is unavailable while offline' : 'No Feeds Available';
    return { ...pages, posts: groups.data && [], nothing, hasFailed: groups.hasFailed, reload: groups.reload };
  }
  const isKnown = groups.data && list.data && !isTopComing;
  const first = pinned ?? [];
  // The list may still hold a pin that has expired.
  const posts = isKnown
    ? [...first, ...(list.data ?? []).filter(({ id }) => !first.some((post) => post.id === id))]
    : undefined;
  return { ...pages, posts, nothing: 'No Posts Found' };
}
