import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { useSent } from '@/shared/useWritten';
import { useSignedInUser } from '@/store/hooks';

import { CommentRow } from './CommentRow';
import type { CommentValues } from './useCommentDraft';

/** What the user has written and is on its way, for where it will show. */
export function UnderWay({ thing }: { thing: string }) {
  const styles = useStyles();
  const user = useSignedInUser();
  const sent = useSent<CommentValues>(thing);
  if (!user || !sent.length) return null;
  const writer = {
    userId: user.id,
    userName: `${user.first} ${user.last}`,
    userFirstName: user.first,
    userLastName: user.last,
    userPic: user.pic,
    userGradientColors: user.userSkin.gradientColors,
  };
  return (
    <View aria-live="polite" style={styles.pale}>
      {sent.map(({ text, media }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the first sent is mostly the first answered, and none has a state
        <CommentRow key={place} medium={media?.[0]} menu={[]} text={text} time="Sending…" writer={writer} />
      ))}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({ pale: { backgroundColor: colors.page, opacity: 0.5 } }));
