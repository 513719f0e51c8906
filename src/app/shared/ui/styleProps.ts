import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { fontFace } from './fonts';

const typography = [
  'fontFamily',
  'fontSize',
  'fontWeight',
  'fontStyle',
  'lineHeight',
  'letterSpacing',
  'textAlign',
] as const;
const colour = ['color', 'backgroundColor', 'opacity'] as const;
const space = [
  'margin',
  'marginTop',
  'marginRight',
  'marginBottom',
  'marginLeft',
  'marginHorizontal',
  'marginVertical',
  'padding',
  'paddingTop',
  'paddingRight',
  'paddingBottom',
  'paddingLeft',
  'paddingHorizontal',
  'paddingVertical',
] as const;
const layout = ['width', 'height', 'minWidth', 'maxWidth', 'minHeight', 'maxHeight', 'display', 'overflow'] as const;

const ofTitles = [...typography, ...colour, ...space];
const ofTexts = [...ofTitles, ...layout];

export type TitleStyleProps = Pick<TextStyle, (typeof ofTitles)[number]>;
export type TextStyleProps = Pick<TextStyle, (typeof ofTexts)[number]>;

export const titleStyleProps: ReadonlySet<string> = new Set(ofTitles);
export const textStyleProps: ReadonlySet<string> = new Set(ofTexts);

/** Takes the style props out of a text's props and lays them over its defaults, and `style` over both. */
export function styledText<P extends { style?: StyleProp<TextStyle> }>(
  props: P,
  names: ReadonlySet<string>,
  defaults: TextStyle,
) {
  const rest: Record<string, unknown> = {};
  const given: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(props)) {
    if (!names.has(name)) rest[name] = value;
    else if (value !== undefined) given[name] = value;
  }
  const style = StyleSheet.flatten<TextStyle>([defaults, given as TextStyle, props.style]);
  // Otherwise browsers give a long word more room than there is.
  if (style.flex || style.flexShrink) style.minWidth ??= 0;
  const isAppFont = !style.fontFamily || style.fontFamily === 'Nunito Sans';
  return {
    ...(rest as Omit<P, keyof TextStyleProps>),
    style: isAppFont ? { ...style, ...fontFace(style.fontWeight) } : style,
  };
}
