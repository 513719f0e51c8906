import type { ComponentProps } from 'react';
import { Text as PlatformText } from 'react-native';

import { setEmbeddedUrl } from '@/shared/state/actions';
import { themed } from '@/shared/theme/Theme';
import { fontFace } from '@/shared/ui/fonts';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { readMentions } from './readMentions';
import { type RichPart, richParts } from './richParts';

type Props = Omit<ComponentProps<typeof Text>, 'children'> & {
  /** As it is stored: mentions in their markup. */
  text: string | null | undefined;
  /** Without it hashtags are plain text. */
  onHashtag?: (hashtag: string) => void;
};

/** What people write: addresses open with a press, mentions are bold. */
export function RichText({ text, onHashtag, ...look }: Props) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const openAddress = (address: string) =>
    dispatch(setEmbeddedUrl(/^http/i.test(address) ? address : `https://${address}`));
  const parts: Record<NonNullable<RichPart['kind']>, ComponentProps<typeof PlatformText>> = {
    address: { role: 'link', style: styles.link },
    hashtag: { role: 'link', style: [styles.link, styles.hashtag] },
    mention: { style: styles.mention },
  };
  const press = { address: openAddress, hashtag: onHashtag, mention: undefined };
  return (
    <Text {...look}>
      {richParts(readMentions(text), onHashtag !== undefined).map(({ text: part, kind }, index) =>
        kind ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: parts of one text have no other name
          <PlatformText key={index} {...parts[kind]} onPress={press[kind] && (() => press[kind]?.(part))}>
            {part}
          </PlatformText>
        ) : (
          part
        ),
      )}
    </Text>
  );
}

const useStyles = themed(() => ({
  link: { color: '#2980b9' },
  hashtag: { textDecorationLine: 'underline' },
  mention: fontFace('800'),
}));
