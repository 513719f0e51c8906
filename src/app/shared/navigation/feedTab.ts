/** Name of the first tab, which holds the feed's stack: it follows the organisation's switch. */
import type { CurrentUser } from '@/shared/types';
export const feedTab = ({ userSettings }: Partial<CurrentUser>) => (userSettings?.feed ? 'FeedScreens' : 'Journal');
