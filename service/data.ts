import type { MediaItem } from '@/shared/types';

import type { UploadedFile } from './body';
import { dayOf } from './dates';
import { demoIssues } from './features/bodyMap.demo';
import { demoCalendars } from './features/calendars.demo';
import { demoDocuments } from './features/documents.demo';
import { demoExercises } from './features/exercises.demo';
import { demoPosts } from './features/feed.demo';
import { demoGroups } from './features/groups.demo';
import { demoHabits } from './features/habits.demo';
import { demoImportedTests } from './features/importedData.demo';
import { demoJournal } from './features/journal.demo';
import { demoMaxes } from './features/maxes.demo';
import { demoMedia } from './features/media.demo';
import { demoConversations } from './features/messaging.demo';
import { demoNotifications } from './features/notifications.demo';
import { demoOrganisations } from './features/organisations.demo';
import { demoPeople, homeTimeZone } from './features/people.demo';
import type { PushEndpoint } from './features/profile';
import { demoPrograms } from './features/programs.demo';
import { demoExertion, demoSamples } from './features/wearables.demo';
import { demoWorkouts } from './features/workouts.demo';
import { perAthlete } from './perAthlete';
import { Tokens } from './tokens';

/**
 * Everything that the service holds, made anew by each reset. A feature adds its demo data here, as one line, and its
 * routes in routes.ts.
 */
export function createData(now?: Date) {
  const clock = () => new Date(now ?? Date.now());
  const today = dayOf(clock(), homeTimeZone);
  const people = demoPeople(clock());
  const media = demoMedia();
  const workouts = perAthlete((person, accountCode) => demoWorkouts(person, accountCode, today));
  return {
    clock,
    /** Counts up, from above the demo data. No id comes back after a deletion: phones may still hold what had it. */
    lastId: 10_000_000,
    tokens: new Tokens(),
    /** Tokens of single sign-on and of password resets, with their users. Each works once. */
    signOnTokens: new Map<string, number>(),
    resetTokens: new Map<string, number>(),
    /** Users who have asked to be deleted. */
    deletions: new Set<number>(),
    pushEndpoints: new Map<string, PushEndpoint>(),
    uploads: new Map<string, UploadedFile>(),
    media: Object.values<MediaItem>(media),
    organisations: demoOrganisations(),
    people,
    groups: demoGroups(),
    calendars: demoCalendars(),
    exercises: demoExercises(),
    workouts,
    programs: perAthlete((person, accountCode) => demoPrograms(person, accountCode, clock())),
    maxes: perAthlete((person) => demoMaxes(person, today)),
    habits: perAthlete(() => demoHabits(today)),
    documents: demoDocuments(),
    importedTests: demoImportedTests(today),
    journal: demoJournal({ now: clock(), today, media, people, workouts }),
    posts: demoPosts(clock(), media),
    conversations: demoConversations(clock(), media),
    notifications: demoNotifications(clock(), media),
    samples: demoSamples(clock()),
    exertion: demoExertion(clock()),
    bodyIssues: perAthlete((person, accountCode) => demoIssues(person, accountCode, today)),
  };
}

export type Data = ReturnType<typeof createData>;
