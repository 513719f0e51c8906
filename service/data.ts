import type { MediaItem } from '@/shared/types';

import type { UploadedFile } from './body';
import { dayOf } from './dates';
import { demoGroups } from './features/groups.demo';
import { demoOrganisations } from './features/organisations.demo';
import { demoPeople, homeTimeZone } from './features/people.demo';
import type { PushEndpoint } from './features/profile';
import { demoWorkouts } from './features/workouts.demo';
import { Tokens } from './tokens';

/**
 * Everything that the service holds, made anew by each reset. A feature adds its demo data here, as one line, and its
 * routes in routes.ts.
 */
export function createData(now?: Date) {
  const clock = () => new Date(now ?? Date.now());
  const today = dayOf(clock(), homeTimeZone);
  return {
    clock,
    tokens: new Tokens(),
    /** Tokens of single sign-on and of password resets, with their users. Each works once. */
    signOnTokens: new Map<string, number>(),
    resetTokens: new Map<string, number>(),
    pushEndpoints: new Map<string, PushEndpoint>(),
    uploads: new Map<string, UploadedFile>(),
    media: [] as MediaItem[],
    organisations: demoOrganisations(),
    people: demoPeople(),
    groups: demoGroups(),
    workouts: demoWorkouts(today),
  };
}

export type Data = ReturnType<typeof createData>;
