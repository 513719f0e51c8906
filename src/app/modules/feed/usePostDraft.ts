import { useDraft } from '@/shared/drafts/useDraft';

import { NEW_POST, postRequest, useEmptyPost } from './entryForm';
import { createFeedPost } from './entryOperations';

/** The post that is being written. One that was on its way as the app ended is looked for: it may have arrived. */
export const useNewPost = () =>
  useDraft(NEW_POST, useEmptyPost(), {
    name: 'Your post',
    create: (values) => createFeedPost(postRequest(values)),
  });
