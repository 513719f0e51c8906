import type { CurrentUser } from '@/modules/auth/types';

/** Name of the first tab, which holds the feed's stack: it follows the organisation's switch. */
export const feedTab = ({ userSettings }: Partial<CurrentUser>) => (userSettings?.feed ? 'FeedScreens' : 'Journal');
