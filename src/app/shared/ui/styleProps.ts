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

export const titleStyleProps = [...typography, ...colour, ...space];
export const textStyleProps = [...titleStyleProps, ...layout];

export type TitleStyleProps = Pick<TextStyle, (typeof titleStyleProps)[number]>;
export type TextStyleProps = Pick<TextStyle, (typeof textStyleProps)[number]>;

/** Takes the style props out of a text's props and lays them over its defaults, and `style` over both. */
export function styledText<P extends { style?: StyleProp<TextStyle> }>(
  props: P,
  names: readonly (keyof TextStyleProps)[],
  defaults: TextStyle,
) {
  const rest: Record<string, unknown> = { ...props };
  const given: Record<string, unknown> = {};
  for (const name of names) {
    if (rest[name] !== undefined) given[name] = rest[name];
    delete rest[name];
  }
  const style = StyleSheet.flatten<TextStyle>([defaults, given as TextStyle, props.style]);
  const isAppFont = !style.fontFamily || style.fontFamily === 'Nunito Sans';
  return {
    ...(rest as Omit<P, keyof TextStyleProps>),
    style: isAppFont ? { ...style, ...fontFace(style.fontWeight) } : style,
  };
}
