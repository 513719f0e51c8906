import { authedClient } from '@/platform/http';
import type { SupportRequest } from '@/shared/types';
import { creation } from '@/store/creation';

import { supportActions } from './actions';

const NO_ANSWER =
  'There was no answer, so your message may have arrived or not. If you hear nothing from us, please send it again.';

/** Nobody can look whether one has arrived: its writer decides whether it goes out again. */
export const submitSupport = (request: SupportRequest) =>
  creation({
    actions: supportActions.submitSupport,
    noAnswer: NO_ANSWER,
    send: async () => void (await authedClient.post('/support', request)),
    look: async () => undefined,
  });
