import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

/** A covered layer takes no key either; what had the focus gets it back. */
export function Layer({ isCovered, children }: { isCovered: boolean; children: ReactNode }) {
  const ref = useRef<View>(null);
  useLayoutEffect(() => {
    const layer = ref.current as unknown as HTMLElement;
    if (!isCovered) return;
    const focused = layer.contains(document.activeElement) ? (document.activeElement as HTMLElement) : null;
    layer.inert = true;
    return () => {
      layer.inert = false;
      focused?.focus({ preventScroll: true });
    };
  }, [isCovered]);
  return (
    <View ref={ref} style={[StyleSheet.absoluteFill, { pointerEvents: 'box-none' }]}>
      {children}
    </View>
  );
}
