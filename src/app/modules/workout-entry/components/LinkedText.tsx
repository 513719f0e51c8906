import { Text as PlatformText } from 'react-native';

import { setEmbeddedUrl } from '@/shared/state/actions';
import type { TextSize } from '@/shared/theme/scale';
import { useTheme } from '@/shared/theme/Theme';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

/** A sentence's own sign after an address is no part of it. */
const ADDRESS = /((?:https?:\/\/|www\.)[^\s]*[^\s.,;:!?)\]'"])/i;

type Props = { text: string; color?: string; size?: TextSize };

/** A text in which web addresses open with a press. */
export function LinkedText({ text, ...look }: Props) {
  const dispatch = useAppDispatch();
  const { colors } = useTheme();
  return (
    <Text {...look} textAlign="center">
      {text.split(ADDRESS).map((part, index) =>
        index % 2 ? (
          <PlatformText
            // biome-ignore lint/suspicious/noArrayIndexKey: parts of one text have no other name
            key={index}
            onPress={() => dispatch(setEmbeddedUrl(/^http/i.test(part) ? part : `https://${part}`))}
            role="link"
            style={{ color: colors.lightBlue }}
          >
            {part}
          </PlatformText>
        ) : (
          part
        ),
      )}
    </Text>
  );
}
