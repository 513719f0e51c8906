import { Text, type TextProps } from 'react-native';

import { textSize } from '@/shared/theme/scale';
import { useTheme } from '@/shared/theme/Theme';

import { styledText, type TitleStyleProps, titleStyleProps } from './styleProps';

/** The heading of a sheet or a form. */
export function TitleText(props: TextProps & TitleStyleProps) {
  const { colors } = useTheme();
  return (
    <Text role="heading" {...styledText(props, titleStyleProps, { fontSize: textSize.title, color: colors.text })} />
  );
}
