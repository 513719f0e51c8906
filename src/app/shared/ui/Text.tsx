import type { Ref } from 'react';
import { Text as PlatformText, type TextProps } from 'react-native';

import { type TextSize, textSize } from '@/shared/theme/scale';
import { useTheme } from '@/shared/theme/Theme';

import { styledText, type TextStyleProps, textStyleProps } from './styleProps';

type Props = TextProps & TextStyleProps & { ref?: Ref<PlatformText>; size?: TextSize };

/** All text but titles. Style properties can be given as props. */
export function Text({ size = 'body', ...props }: Props) {
  const { colors } = useTheme();
  // Short texts stay beside what they belong to, also in Hebrew or Arabic.
  const textAlign = props.numberOfLines ? 'left' : undefined;
  // Lets a long name beside a glyph end within its row, on phones as in browsers.
  const flexShrink = props.numberOfLines === 1 ? 1 : undefined;
  return (
    <PlatformText
      allowFontScaling={false}
      {...styledText(props, textStyleProps, { fontSize: textSize[size], color: colors.text, textAlign, flexShrink })}
    />
  );
}
