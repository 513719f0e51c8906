import { Text, type TextProps } from 'react-native';

import { type TextSize, textSize } from '@/shared/theme/scale';
import { useTheme } from '@/shared/theme/Theme';

import { styledText, type TitleStyleProps, titleStyleProps } from './styleProps';

/** The heading of a sheet or a form. It grows with the phone's text size, but leaves room for what stands below it. */
export function TitleText({ size = 'title', ...props }: TextProps & TitleStyleProps & { size?: TextSize }) {
  const { colors } = useTheme();
  return (
    <Text
      maxFontSizeMultiplier={1.3}
      role="heading"
      {...styledText(props, titleStyleProps, { fontSize: textSize[size], color: colors.text })}
    />
  );
}
