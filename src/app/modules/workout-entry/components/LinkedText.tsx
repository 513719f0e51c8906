import { Text as PlatformText } from 'react-native';

import { setEmbeddedUrl } from '@/shared/state/actions';
import type { TextSize } from '@/shared/theme/scale';
import { useTheme } from '@/shared/theme/Theme';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

/** A sentence's own sign after an address is no part of it. */
const ADDRESS = /((?:https?:\/\/|www\.)[^\s]*[^\s.,;:!?)\]'"])/i;

function partsOf(text: string, endsAt: number) {
  let start = 0;
  return text.split(ADDRESS).flatMap((part, index) => {
    const shown = part.slice(0, Math.max(0, endsAt - start));
    start += part.length;
    return shown ? { shown, address: index % 2 ? part : undefined } : [];
  });
}

type Props = {
  text: string;
  /** Shows so many characters, and dots for the rest. An address that is cut still leads where it should. */
  endsAt?: number;
  color?: string;
  size?: TextSize;
};

/** A text in which web addresses open with a press. */
export function LinkedText({ text, endsAt = text.length, ...look }: Props) {
  const dispatch = useAppDispatch();
  const { colors } = useTheme();
  return (
    <Text {...look} textAlign="center">
      {partsOf(text, endsAt).map(({ shown, address }, index) =>
        address ? (
          <PlatformText
            // biome-ignore lint/suspicious/noArrayIndexKey: parts of one text have no other name
            key={index}
            onPress={() => dispatch(setEmbeddedUrl(/^http/i.test(address) ? address : `https://${address}`))}
            role="link"
            style={{ color: colors.lightBlue }}
          >
            {shown}
          </PlatformText>
        ) : (
          shown
        ),
      )}
      {endsAt < text.length ? '...' : null}
    </Text>
  );
}
