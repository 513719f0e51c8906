import { useLoaded } from '@/shared/loading/useLoaded';
import { useLoadedPages } from '@/shared/loading/useLoadedPages';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useSettled } from '@/shared/useSettled';
import { useAppSelector } from '@/store/hooks';
import { isLoading, shown } from '@/store/loaded';

import { countQuestion, listQuestion, pinnedQuestion } from './feedQuestions';
import { fetchFeed, fetchFeedCount, fetchPinnedFeed } from './operations';
import { useFeedGroups } from './useAudience';

/** So long (ms) the posts wait for the number of new records. */
const PATIENCE = 500;

/**
 * The posts to show, pinned ones first. An organisation without groups has no feed. Until the groups have loaded, it
 * counts as having one.
 */
export function useFeedList() {
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const groups = useFeedGroups();
  const hasFeed = groups.data ? groups.data.length > 0 : !offlineOrOfflineModeOn;
  const question = useAppSelector(listQuestion);
  const list = useLoadedPages(({ feed }) => feed.data.feed, hasFeed ? question : undefined, fetchFeed);
  // Loaded with the posts, and by themselves only if they don't come.
  const ofPosts = useAppSelector(({ feed }) => feed.data.isFeedShowing) && hasFeed;
  const pinnedOf = useAppSelector(pinnedQuestion);
  const countOf = useAppSelector(countQuestion);
  const pins = useLoaded(({ feed }) => feed.data.pinnedFeed, ofPosts ? pinnedOf : undefined, fetchPinnedFeed);
  useLoaded(({ feed }) => feed.data.feedPRCount, ofPosts ? countOf : undefined, fetchFeedCount);

  const pinned = useAppSelector(({ feed }) => shown(feed.data.pinnedFeed, pinnedOf));
  // Otherwise the part above the posts would push them down when it comes.
  const arePinsComing = useAppSelector(({ feed }) => isLoading(feed.data.pinnedFeed, pinnedOf)) && !pinned;
  const isCountComing = useAppSelector(
    ({ feed }) => isLoading(feed.data.feedPRCount, countOf) && !shown(feed.data.feedPRCount, countOf),
  );
  const isCountLate = useSettled(isCountComing, PATIENCE);

  const pages = { ...list, hasFeed, question, pins };
  if (!hasFeed) {
    const nothing = offlineOrOfflineModeOn ? 'Feed is unavailable while offline' : 'No Feeds Available';
    return { ...pages, posts: groups.data && [], nothing, hasFailed: groups.hasFailed, reload: groups.reload };
  }
  const isTopComing = arePinsComing || (isCountComing && !isCountLate);
  const isKnown = (groups.data || groups.hasFailed) && list.data && !isTopComing;
  const first = pinned ?? [];
  // The list may still hold a pin that has expired.
  const posts = isKnown
    ? [...first, ...(list.data ?? []).filter(({ id }) => !first.some((post) => post.id === id))]
    : undefined;
  return { ...pages, posts, nothing: 'No Posts Found' };
}
