import type { FlatUser, Shown } from '@/shared/types';

export type LeaderboardResult = FlatUser & { rank: number; displayValue: Shown; dateSet: Shown };
