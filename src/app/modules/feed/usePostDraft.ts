import { useChange, useDraft } from '@/shared/drafts/useDraft';

import { entryKey, NEW_POST, postRequest, postValuesOf, useEmptyPost } from './entryForm';
import { createFeedPost, editFeedEntry } from './entryOperations';
import type { FeedPost } from './types';

/** The post that is being written. One that was on its way as the app ended is looked for: it may have arrived. */
export const useNewPost = () =>
  useDraft(NEW_POST, useEmptyPost(), {
    name: 'Your post',
    create: (values) => createFeedPost(postRequest(values)),
  });

/** The change of a post. */
export const useChangedPost = (post: FeedPost) =>
  useChange(entryKey({ postId: post.id }), postValuesOf(post), {
    name: 'Your change of the post',
    change: (_, layOver) =>
      editFeedEntry({ postId: post.id }, async (held) => {
        const before = held as FeedPost;
        const newest = postValuesOf(before);
        const changes = await layOver(newest);
        return changes && postRequest({ ...newest, ...changes }, before);
      }),
  });
