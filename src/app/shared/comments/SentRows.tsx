import { type StyleProp, View, type ViewStyle } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { useSent } from '@/shared/useWritten';
import { useSignedInUser } from '@/store/hooks';

import { CommentRow } from './CommentRow';
import type { CommentValues } from './useCommentDraft';

type Props<Values> = {
  thing: string;
  /** Of several places: whether it will show in this one. */
  isHere?: (values: Partial<Values>) => boolean;
  style?: StyleProp<ViewStyle>;
};

/** What the user has written and is on its way, for where it will show: before all others, the newest first. */
export function SentRows<Values extends object>({ thing, isHere = () => true, style }: Props<Values>) {
  const styles = useStyles();
  const user = useSignedInUser();
  const sent = useSent<Values & CommentValues>(thing).filter(({ values }) => isHere(values));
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
