import type { FlashListRef } from '@shopify/flash-list';
import { type ReactElement, useRef } from 'react';

import type { Sent } from '@/shared/drafts/useDraft';
import { List } from '@/shared/ui/lists/List';
import { useOnChange } from '@/shared/useOnChange';

import { type SentComments, SentRow, useSentComments } from './SentRows';
import type { CommentValues } from './useCommentDraft';

type Props<Comment, Values> = SentComments<Values> & {
  /** The newest first. */
  comments: Comment[];
  renderComment: (comment: Comment) => ReactElement;
  /** Above the comments. */
  head: ReactElement;
  onRefresh: () => Promise<unknown>;
};

/**
 * Comments, with those that are being sent on top. All of them are rows of the list, so that nothing moves when one has
 * arrived.
 */
export function CommentList<Comment extends { id: number }, Values extends object = object>({
  comments,
  renderComment,
  head,
  onRefresh,
  ...place
}: Props<Comment, Values>) {
  type Row = Comment | Sent<CommentValues>;
  const sent = useSentComments(place);
  const list = useRef<FlashListRef<Row>>(null);
  useOnChange(sent.length, (now, before) => {
    if (now > before) void list.current?.scrollToIndex({ animated: true, index: 0, viewPosition: 0.5 });
  });
  return (
    <List<Row>
      data={[...sent, ...comments]}
      keyExtractor={({ id }) => String(id)}
      ListHeaderComponent={head}
      onRefresh={onRefresh}
      ref={list}
      renderItem={({ item }) => ('values' in item ? <SentRow draft={item} key={item.id} /> : renderComment(item))}
    />
  );
}
