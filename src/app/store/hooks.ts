import { useDispatch, useSelector } from 'react-redux';

import type { CurrentUser } from '@/shared/types';

import type { RootState } from './rootReducer';
import type { AppDispatch } from './serverOperation';

export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
export const useAppSelector = useSelector.withTypes<RootState>();

/** The signed-in user; a record without fields when nobody is signed in. */
export const useCurrentUser = () => useAppSelector((state) => state.auth.data.currentUser);

/** The same user while he is signed in. */
export const useSignedInUser = () =>
  useAppSelector(({ auth }) => (auth.data.currentUser.id ? (auth.data.currentUser as CurrentUser) : undefined));
