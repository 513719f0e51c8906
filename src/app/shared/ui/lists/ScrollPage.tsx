import { ScrollView, type ScrollViewProps } from 'react-native';

import { useRefreshControl } from './useRefreshControl';

export type ScrollPageProps = Omit<ScrollViewProps, 'refreshControl'> & {
  /** What pulling down asks for. The spinner stays until it has ended. Not offered offline. */
  onRefresh?: () => Promise<unknown>;
};

/** A page that scrolls as a whole. For many rows: `List`. */
export const ScrollPage = ({ onRefresh, ...page }: ScrollPageProps) => (
  <ScrollView keyboardShouldPersistTaps="handled" {...page} refreshControl={useRefreshControl(onRefresh)} />
);
