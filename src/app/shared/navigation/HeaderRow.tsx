import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** The buttons of a page without a header, placed as in a header. */
export const HeaderRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    alignSelf: 'stretch',
    flexDirection: 'row',
    height: 56,
    justifyContent: 'space-between',
  },
});
