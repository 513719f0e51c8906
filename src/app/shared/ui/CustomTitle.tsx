import { Animated } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';

import { fontFace } from './fonts';

type Props = {
  title?: string;
  /** The opacity, see `useFadingTitle`. */
  fadeAnim?: Animated.Value;
  fontSize?: number;
  paddingTop?: number;
};

/** The title in a stack's header. */
export function CustomTitle({ title, fadeAnim, fontSize, paddingTop = 0 }: Props) {
  const { colors } = useTheme();
  if (!title) return null;
  return (
    <Animated.Text
      allowFontScaling={false}
      numberOfLines={1}
      // What fades in has scrolled away as the page's own heading.
      role={fadeAnim ? undefined : 'heading'}
      style={{ ...fontFace('600'), color: colors.text, fontSize: fontSize || 17, opacity: fadeAnim ?? 1, paddingTop }}
    >
      {title}
    </Animated.Text>
  );
}
