import { Text, type TextProps } from 'react-native';

import { textSize } from '@/shared/theme/scale';
import { useTheme } from '@/shared/theme/Theme';

import { styledText, type TitleStyleProps, titleStyleProps } from './styleProps';

/** The large title in the first row of a scrolling page. */
export function PageHeaderText(props: TextProps & TitleStyleProps) {
  const { colors } = useTheme();
  const defaults = {
    color: colors.text,
    fontSize: textSize.page,
    fontWeight: '700',
    marginBottom: 15,
    marginHorizontal: 15,
    paddingTop: 20,
  } as const;
  return <Text allowFontScaling={false} role="heading" {...styledText(props, titleStyleProps, defaults)} />;
}
