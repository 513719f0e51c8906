import { type StyleProp, View, type ViewStyle } from 'react-native';

import { type Sent, useSent } from '@/shared/drafts/useDraft';
import { themed } from '@/shared/theme/Theme';
import { useWriter } from '@/shared/useWriter';

import { CommentRow } from './CommentRow';
import type { CommentValues } from './useCommentDraft';

export type SentComments<Values> = {
  draftKey: string;
  /** Where comments show in several places: whether one belongs here. */
  isHere?: (values: Partial<Values>) => boolean;
};

/** Comments that are being sent, the newest first. */
export const useSentComments = <Values extends object>({ draftKey, isHere = () => true }: SentComments<Values>) =>
  useSent<Values & CommentValues>(draftKey)
    .filter(({ values }) => isHere(values))
    .reverse();

export function SentRows<Values extends object>({
  style,
  ...place
}: SentComments<Values> & { style?: StyleProp<ViewStyle> }) {
  const styles = useStyles();
  const sent = useSentComments(place);
  if (!sent.length) return null;
  return (
    <View style={[styles.rows, style]}>
      {sent.map((draft) => (
        <SentRow draft={draft} key={draft.id} />
      ))}
    </View>
  );
}

export function SentRow({ draft: { values } }: { draft: Sent<CommentValues> }) {
  const writer = useWriter();
  if (!writer) return null;
  return (
    <View aria-live="polite">
      <CommentRow medium={values.media?.at(-1)} menu={[]} text={values.text} underWay="Sending…" writer={writer} />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({ rows: { backgroundColor: colors.page } }));
