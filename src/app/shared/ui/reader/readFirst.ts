import { StyleSheet, type ViewProps } from 'react-native';

const styles = StyleSheet.create({
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', top: -1, zIndex: 1 },
});

/**
 * For a view that lies over a list. Phones' screen readers go by where things begin, and would come to it after the
 * last row.
 */
export const readFirst: ViewProps = { collapsable: false, style: styles.over };
