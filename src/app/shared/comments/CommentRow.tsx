import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { RichText } from '@/shared/text/RichText';
import { themed, useTheme } from '@/shared/theme/Theme';
import type { FlatUser, MediaItem } from '@/shared/types';
import { FlatUserAvatar } from '@/shared/ui/FlatUserAvatar';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { type MenuItem, PopupMenu } from '@/shared/ui/PopupMenu';
import { Text } from '@/shared/ui/Text';

import { CommentMedium } from './CommentMedium';

type Props = {
  writer: FlatUser;
  /** When it was written, ready to read. */
  time?: string;
  /** Says what is under way, in place of the time. */
  underWay?: string;
  text: string | null | undefined;
  medium: MediaItem | null | undefined;
  /** What can be done with the comment. Without any there is no menu. */
  menu: MenuItem[];
  onHashtag?: (hashtag: string) => void;
  /** Below the comment. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** What somebody has written below an entry or a post. */
export function CommentRow({ writer, time, underWay, text, medium, menu, onHashtag, children, style }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={[styles.row, style, underWay && styles.pale]}>
      <FlatUserAvatar size={30} user={writer} />
      <View style={styles.content}>
        <View style={styles.head}>
          <View style={styles.names}>
            <Text fontWeight="700" numberOfLines={1}>
              {writer.userName}
            </Text>
            <Text color={colors.quiet} size="caption">
              {underWay ?? time}
            </Text>
          </View>
          {menu.length ? (
            <PopupMenu items={menu} label={`Options for the comment of ${writer.userName}`}>
              <GlyphIcon name="dots" size={18} style={styles.dots} />
            </PopupMenu>
          ) : null}
        </View>
        {text ? <RichText fontSize={15} onHashtag={onHashtag} text={text} /> : null}
        <CommentMedium medium={medium} />
        {children}
      </View>
    </View>
  );
}

const useStyles = themed(() => ({
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  pale: { opacity: 0.5 },
  content: { flex: 1, gap: 6 },
  head: { alignItems: 'center', flexDirection: 'row', minHeight: 44 },
  names: { flex: 1 },
  dots: { alignSelf: 'flex-end' },
}));
