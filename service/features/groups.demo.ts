/*
 * Provides the demo groups, with new arrays on each call, so changes to one set do not reach
 * another.
 */
import type { AccountGroup } from '@/shared/types';

export type Group = AccountGroup & {
  accountCode: number;
  memberIds: number[];
  hasMessaging: boolean;
  hasLeaderboard: boolean;
};

/**
 * Picks from the ids 101 to 150 those with the given remainder: `generated(15, 0)` gives 105, 120,
 * 135 and 150, which `generated(3, 0)` contains too.
 */
const generated = (every: number, offset: number) =>
  Array.from({ length: 50 }, (_, index) => 101 + index).filter((id) => id % every === offset);

export const demoGroups = (): Group[] => [
  {
    id: 21,
    name: 'Sprint',
    accountCode: 500,
    memberIds: [12, 16, ...generated(3, 0)],
    hasMessaging: true,
    hasLeaderboard: true,
  },
  {
    id: 22,
    name: 'Throws',
    accountCode: 500,
    // Some belong to both.
    memberIds: [13, ...generated(3, 1), ...generated(15, 0)],
    hasMessaging: true,
    hasLeaderboard: true,
  },
  {
    id: 23,
    name: 'Rehab',
    accountCode: 500,
    memberIds: [12, 13, ...generated(10, 5)],
    hasMessaging: true,
    hasLeaderboard: false,
  },
];
