import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = { isCovered: boolean; isLeaving?: boolean; label?: string; isMain?: boolean; children: ReactNode };

/** A covered layer takes no keys. When it shows again the focus returns to where it was; the menu starts at its top. */
export function Layer({ isCovered, isLeaving, label, isMain, children }: Props) {
  const ref = useRef<View>(null);
  const focused = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const layer = ref.current as unknown as HTMLElement;
    if (!isCovered) return;
    const isInside = !label && layer.contains(document.activeElement);
    focused.current = isInside ? (document.activeElement as HTMLElement) : layer;
    layer.inert = true;
    return () => {
      layer.inert = false;
    };
  }, [isCovered, label]);
  // Not a layout effect: only now can this layer take the focus, and has the closed one noted what had it.
  useEffect(() => {
    if (!isCovered) focused.current?.focus({ preventScroll: true });
  }, [isCovered]);
  return (
    <View
      aria-hidden={isCovered}
      aria-label={label}
      ref={ref}
      role={isMain ? 'main' : label ? 'navigation' : undefined}
      style={[styles.layer, isLeaving && styles.leaving]}
      tabIndex={-1}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, outlineWidth: 0, pointerEvents: 'box-none' },
  leaving: { pointerEvents: 'box-only' },
});
