import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useSent } from '@/shared/drafts/useDraft';
import { themed } from '@/shared/theme/Theme';
import { useSignedInUser } from '@/store/hooks';

import { CommentRow } from './CommentRow';
import type { CommentValues } from './useCommentDraft';

type Props<Values> = {
  draftKey: string;
  /** Where comments show in several places: whether one belongs here. */
  isHere?: (values: Partial<Values>) => boolean;
  style?: StyleProp<ViewStyle>;
};

/** Comments that are on their way, the newest first. They stand above those that have arrived. */
export function SentRows<Values extends object>({ draftKey, isHere = () => true, style }: Props<Values>) {
  const styles = useStyles();
  const user = useSignedInUser();
  const sent = useSent<Values & CommentValues>(draftKey).filter(({ values }) => isHere(values));
  if (!user || !sent.length) return null;
  const writer = {
    userId: user.id,
    userName: `${user.first} ${user.last}`,
    userFirstName: user.first,
    userLastName: user.last,
    userPic: user.pic,
    userGradientColors: user.userSkin.gradientColors,
  };
  const look = { menu: [], underWay: 'Sending…', writer };
  return (
    <View aria-live="polite" style={[styles.rows, style]}>
      {sent
        .map(({ id, values: { text, media } }) => <CommentRow {...look} key={id} medium={media?.at(-1)} text={text} />)
        .reverse()}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({ rows: { backgroundColor: colors.page } }));
