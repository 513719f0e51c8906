import { Text as PlatformText, type TextProps } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';

import { styledText, type TextStyleProps, textStyleProps } from './styleProps';

/** All text but titles. Style properties can be given as props. */
export function Text(props: TextProps & TextStyleProps) {
  const { colors } = useTheme();
  return (
    <PlatformText
      allowFontScaling={false}
      {...styledText(props, textStyleProps, { fontSize: 16, color: colors.text })}
    />
  );
}
