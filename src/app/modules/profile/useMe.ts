import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/rootReducer';

export const meOf = ({ auth, profile }: RootState) => (profile.data.me.id ? profile.data.me : auth.data.currentUser);

/** The signed-in user, as the settings know him. */
export const useMe = () => useAppSelector(meOf);
