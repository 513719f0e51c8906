import { ScrollView, type ViewStyle } from 'react-native';

import { PullToRefresh } from './PullToRefresh.web';
import type { ScrollPageProps } from './ScrollPage';

// Otherwise pulling down reloads the whole app.
const contained = { overscrollBehaviorY: 'contain' } as ViewStyle;

export const ScrollPage = ({ onRefresh, style, ...page }: ScrollPageProps) => (
  <PullToRefresh onRefresh={onRefresh}>
    <ScrollView keyboardShouldPersistTaps="handled" {...page} style={[contained, style]} />
  </PullToRefresh>
);
