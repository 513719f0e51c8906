import { StyleSheet, type ViewStyle } from 'react-native';
import type { ReactTestRendererJSON, ReactTestRendererNode } from 'react-test-renderer';

/**
 * The colour on which a finger's gesture ends on Android where nothing stands: it goes through every view without a
 * background, to what lies behind. Views with a size of their own are taken to lie elsewhere.
 */
export function androidGround(view: ReactTestRendererNode | ReactTestRendererNode[] | null): unknown {
  if (Array.isArray(view)) return view.reduceRight<unknown>((found, next) => found ?? androidGround(next), undefined);
  if (!view || typeof view === 'string') return undefined;
  const { props, children } = view as ReactTestRendererJSON;
  const style = StyleSheet.flatten<ViewStyle>(props.style) ?? {};
  const touches = props.pointerEvents ?? style.pointerEvents;
  if (touches === 'none' || style.width || style.height) return undefined;
  return androidGround(children) ?? (touches === 'box-none' ? undefined : style.backgroundColor);
}
