import { type ScreenCode, screenCode } from '@/shared/navigation/LazyScreen';
import type { StackPath } from '@/shared/navigation/pages';

type TabOf<Path> = Path extends `Tabs/${infer Tab}` ? Tab : never;

/** The stacks of the tabs, but for the dashboard's, which is the first screen. */
export const tabStacks: Record<Exclude<TabOf<StackPath>, `WorkoutScreens${string}`>, ScreenCode> = {
  FeedScreens: screenCode(async () => (await import('@/modules/feed/FeedScreens')).FeedScreens),
  Leaderboard: screenCode(async () => (await import('@/modules/records/LeaderboardScreens')).LeaderboardScreens),
  ProgramLibraryScreens: screenCode(
    async () => (await import('@/modules/workouts/ProgramLibraryScreens')).ProgramLibraryScreens,
  ),
  MessagingScreens: screenCode(async () => (await import('@/modules/messaging/MessagingScreens')).MessagingScreens),
  ProfileScreens: screenCode(async () => (await import('@/modules/profile/ProfileScreens')).ProfileScreens),
};

/** The stacks beside the tabs, which the menu opens. */
export const menuStacks: Record<Exclude<StackPath, `Tabs/${string}`>, ScreenCode> = {
  JournalScreens: screenCode(async () => (await import('@/modules/journal/JournalScreens')).JournalScreens),
  MaxesScreens: screenCode(async () => (await import('@/modules/records/MaxesScreens')).MaxesScreens),
  'Documents and Links': screenCode(async () => (await import('@/modules/documents/DocumentScreens')).DocumentScreens),
  WearableStack: screenCode(async () => (await import('@/modules/wearables/WearableScreens')).WearableScreens),
  BodyMapScreens: screenCode(async () => (await import('@/modules/body-map/BodyMapScreens')).BodyMapScreens),
};
