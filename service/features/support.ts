import type { SupportRequest } from '@/shared/types';

import { expectBody, text } from '../body';
import { route } from '../router';

export const support = [
  route('POST', '/support', ({ body }) => {
    expectBody<SupportRequest>(body, { subject: text, body: text, page: text });
  }),
];
