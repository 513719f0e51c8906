import { ScrollView, type ViewStyle } from 'react-native';

import { PullToRefresh } from './PullToRefresh.web';
import type { ScrollPageProps } from './ScrollPage';

// The browser's own pull would load the whole app again.
const contained = { overscrollBehaviorY: 'contain' } as ViewStyle;

export const ScrollPage = ({ onRefresh, style, ...page }: ScrollPageProps) => (
  <PullToRefresh onRefresh={onRefresh}>
    <ScrollView keyboardShouldPersistTaps="handled" {...page} style={[contained, style]} />
  </PullToRefresh>
);
