import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import { SentRow, useSentComments } from '@/shared/comments/SentRows';
import { openPage } from '@/shared/navigation/openPage';
import type { PageParams } from '@/shared/navigation/pages';
import { themed } from '@/shared/theme/Theme';
import { FloatingButton } from '@/shared/ui/FloatingButton';
import { TitledList } from '@/shared/ui/lists/TitledList';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PartNotLoaded } from '@/shared/ui/PartNotLoaded';
import { useOnChange } from '@/shared/useOnChange';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { clearFilterAndSearch, setIsFeedShowing } from '../actions';
import { FeedHead } from '../components/FeedHead';
import { ComingPosts, FeedFooter, NoPosts } from '../components/FeedStates';
import { NewRecordsBanner } from '../components/NewRecordsBanner';
import { PostCard } from '../components/PostCard';
import { NEW_POST, type PostValues } from '../entryForm';
import type { FeedPost } from '../types';
import { useFeedUsers } from '../useAudience';
import { useFeedList } from '../useFeedList';
import { useNewPost } from '../usePostDraft';

/** The organisation's posts. A new `reRender` shows all of them, and what is being sent. */
export function Feed({ reRender }: PageParams['Feed']) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const isFeedShowing = useAppSelector(({ feed }) => feed.data.isFeedShowing);
  const { posts, nothing, hasFeed, hasFailed, pins, question, reload, ...pages } = useFeedList();

  // New posts stand below the pinned ones, also while they are being sent.
  const sent = useSentComments<PostValues>({ draftKey: NEW_POST });
  const place = sent[0]?.values.pinUntil ? 0 : (posts?.filter(({ pinned }) => pinned).length ?? 0);
  const rows = posts && [...posts.slice(0, place), ...sent, ...posts.slice(place)];

  const list = useRef<FlashListRef<FeedPost | (typeof sent)[number]>>(null);
  /** Scrolls to the top, or to the post that is being sent. */
  const toStart = () => {
    if (!sent.length || !place) void list.current?.scrollToOffset({ animated: false, offset: 0 });
    else void list.current?.scrollToIndex({ animated: false, index: place, viewPosition: 0.5 });
  };
  // Another search or filter starts anew.
  useOnChange(question, toStart);
  useOnChange(rows !== undefined, toStart);

  // The next visit starts without a filter or search.
  useEffect(() => () => void dispatch(clearFilterAndSearch()), [dispatch]);
  useOnChange(reRender, (now) => {
    if (!now) return;
    dispatch(clearFilterAndSearch());
    dispatch(setIsFeedShowing(true));
    toStart();
  });

  return (
    <View style={styles.page}>
      {hasFeed ? <WriteButton /> : null}
      <TitledList
        data={rows ?? []}
        hasTallRows
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={
          posts ? (
            <NoPosts text={nothing} />
          ) : hasFailed ? (
            <NotLoaded onRetry={reload} text="The feed could not be loaded." />
          ) : (
            <ComingPosts />
          )
        }
        ListFooterComponent={posts?.length ? <FeedFooter list={pages} /> : null}
        onRefresh={reload}
        pages={pages}
        pinned={hasFeed ? <FeedHead /> : null}
        ref={list}
        renderItem={({ item }) =>
          'values' in item ? (
            <View key={item.id} style={styles.coming}>
              <SentRow draft={item} />
            </View>
          ) : (
            <PostCard key={item.id} post={item} />
          )
        }
        title="Feed"
      >
        {hasFeed && posts && pins.hasFailed && isFeedShowing ? (
          <PartNotLoaded onRetry={pins.reload} text="The pinned posts could not be loaded." />
        ) : null}
        {isFeedShowing && posts?.length ? <NewRecordsBanner /> : null}
      </TitledList>
    </View>
  );
}

function WriteButton() {
  // Loads the people who can be mentioned before the form opens.
  useFeedUsers();
  // What shows in the list by now is not unsent any more.
  useNewPost();
  return <FloatingButton glyph="plus" label="Write a post" onPress={() => openPage('CreatePostScreen')} />;
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  page: { backgroundColor: isDarkMode ? colors.page : colors.ground, flex: 1 },
  coming: { backgroundColor: isDarkMode ? colors.card : colors.page, marginBottom: 12 },
}));
