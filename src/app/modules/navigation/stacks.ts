import { screenCode } from '@/shared/navigation/LazyScreen';

/** The features' stacks. The dashboard's is not among them: it is the first screen. */
export const stacks = {
  feed: screenCode(async () => (await import('@/modules/feed/FeedScreens')).FeedScreens),
  leaderboard: screenCode(async () => (await import('@/modules/records/LeaderboardScreens')).LeaderboardScreens),
  programLibrary: screenCode(
    async () => (await import('@/modules/workouts/ProgramLibraryScreens')).ProgramLibraryScreens,
  ),
  messaging: screenCode(async () => (await import('@/modules/messaging/MessagingScreens')).MessagingScreens),
  profile: screenCode(async () => (await import('@/modules/profile/ProfileScreens')).ProfileScreens),
  journal: screenCode(async () => (await import('@/modules/journal/JournalScreens')).JournalScreens),
  maxes: screenCode(async () => (await import('@/modules/records/MaxesScreens')).MaxesScreens),
  documents: screenCode(async () => (await import('@/modules/documents/DocumentScreens')).DocumentScreens),
  wearables: screenCode(async () => (await import('@/modules/wearables/WearableScreens')).WearableScreens),
  bodyMap: screenCode(async () => (await import('@/modules/body-map/BodyMapScreens')).BodyMapScreens),
};
