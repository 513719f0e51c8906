import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import { SentRows } from '@/shared/comments/SentRows';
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
import { NEW_POST } from '../entryForm';
import type { FeedPost } from '../types';
import { useFeedUsers } from '../useAudience';
import { useFeedList } from '../useFeedList';

/** The organisation's posts. A new `reRender` shows all of them, from the top. */
export function Feed({ reRender }: PageParams['Feed']) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const isFeedShowing = useAppSelector(({ feed }) => feed.data.isFeedShowing);
  const { posts, nothing, hasFeed, hasFailed, pins, question, reload, ...pages } = useFeedList();

  const list = useRef<FlashListRef<FeedPost>>(null);
  const toTop = () => void list.current?.scrollToOffset({ animated: false, offset: 0 });
  // Another search or filter starts at the top.
  useOnChange(question, toTop);

  // The next visit starts without a filter or search.
  useEffect(() => () => void dispatch(clearFilterAndSearch()), [dispatch]);
  useOnChange(reRender, (now) => {
    if (!now) return;
    dispatch(clearFilterAndSearch());
    dispatch(setIsFeedShowing(true));
    toTop();
  });

  return (
    <View style={styles.page}>
      {hasFeed ? <WriteButton /> : null}
      <TitledList
        data={posts ?? []}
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
        renderItem={({ item }) => <PostCard key={item.id} post={item} />}
        title="Feed"
      >
        {hasFeed && posts && pins.hasFailed && isFeedShowing ? (
          <PartNotLoaded onRetry={pins.reload} text="The pinned posts could not be loaded." />
        ) : null}
        {isFeedShowing && posts?.length ? <NewRecordsBanner /> : null}
        <SentRows style={styles.coming} draftKey={NEW_POST} />
      </TitledList>
    </View>
  );
}

function WriteButton() {
  // Loads the people who can be mentioned before the form opens.
  useFeedUsers();
  return <FloatingButton glyph="plus" label="Write a post" onPress={() => openPage('CreatePostScreen')} />;
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  page: { backgroundColor: isDarkMode ? colors.page : colors.ground, flex: 1 },
  coming: { backgroundColor: isDarkMode ? colors.card : colors.page, marginBottom: 12 },
}));
