import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = { isCovered: boolean; isLeaving?: boolean; label?: string; isMain?: boolean; children: ReactNode };

/** A covered layer takes no key either. The one that shows again takes the focus: the menu anew, a page where it was. */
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
  // Only then does the layer that it goes to lie open, and the one that it leaves know what had it.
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
