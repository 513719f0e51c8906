import { loadFrom } from '@/store/loadFrom';

import { sharedActions } from './actions';

export const getAthletes = (path: string) => loadFrom(sharedActions.fetchAthletes, path);
