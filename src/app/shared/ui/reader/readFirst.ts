import { StyleSheet, type ViewProps } from 'react-native';

const styles = StyleSheet.create({
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', top: -1, zIndex: 1 },
});

/**
 * Of a view around what lies on a list. Phones' screen readers go by where things begin, and would come there after the
 * last row.
 */
export const readFirst: ViewProps = { collapsable: false, style: styles.over };
