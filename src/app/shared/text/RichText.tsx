import { type ComponentProps, use, useRef } from 'react';
import { Text as PlatformText } from 'react-native';

import { setEmbeddedUrl } from '@/shared/state/actions';
import { themed } from '@/shared/theme/Theme';
import { fontFace } from '@/shared/ui/fonts';
import { LongPress } from '@/shared/ui/Pressable';
import { notePressed } from '@/shared/ui/reader/readerFocus';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { readMentions } from './readMentions';
import { cutParts, type RichPart, richParts } from './richParts';

type Props = Omit<ComponentProps<typeof Text>, 'children'> & {
  /** As stored, with mentions in their markup. */
  text: string | null | undefined;
  /** Cuts the text after so many characters. A cut address still leads where it should. */
  endsAt?: number;
  /** Without it hashtags are plain text. */
  onHashtag?: (hashtag: string) => void;
  /** Everything in the text's own colour and weight, for a coloured background. */
  isPlain?: boolean;
};

/** What people write: addresses open with a press, mentions are bold. */
export function RichText({ text, endsAt, onHashtag, isPlain = false, ...look }: Props) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const handleLongPress = use(LongPress);
  const openAddress = (address: string) =>
    dispatch(setEmbeddedUrl(/^http/i.test(address) ? address : `https://${address}`));
  const parts: Record<NonNullable<RichPart['kind']>, ComponentProps<typeof PlatformText>> = {
    address: { role: 'link', style: isPlain ? styles.underlined : styles.link },
    hashtag: { role: 'link', style: [styles.link, styles.underlined] },
    mention: { style: isPlain ? undefined : styles.mention },
  };
  const press = { address: openAddress, hashtag: onHashtag, mention: undefined };
  // Parts of a text are no views of their own.
  const view = useRef<PlatformText>(null);
  const all = richParts(readMentions(text), onHashtag !== undefined);
  const shown = endsAt === undefined ? all : cutParts(all, endsAt);
  return (
    <Text {...look} ref={view}>
      {shown.map(({ text: part, kind, whole = part }, index) =>
        kind ? (
          <PlatformText
            // biome-ignore lint/suspicious/noArrayIndexKey: parts of one text have no other name
            key={index}
            {...parts[kind]}
            // Phones make a link of every part that takes a press.
            onLongPress={press[kind] && handleLongPress}
            onPress={
              press[kind] &&
              (() => {
                notePressed(view.current);
                press[kind]?.(whole);
              })
            }
          >
            {part}
          </PlatformText>
        ) : (
          part
        ),
      )}
      {endsAt === undefined ? null : '...'}
    </Text>
  );
}

const useStyles = themed(() => ({
  link: { color: '#2980b9' },
  underlined: { textDecorationLine: 'underline' },
  mention: fontFace('800'),
}));
