import { shown } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';

/** Where the user's own record is. */
export const ME = '/me';

/** The signed-in user, as the settings know him. Until they have loaded him, as he signed in. */
export const meOf = ({ auth, profile }: RootState) => shown(profile.data.me, ME) ?? auth.data.currentUser;
