import type { LinkingOptions, ParamListBase } from '@react-navigation/native';

import { focusedPath } from '@/shared/navigation/focusedPath';

/** Pages with an address. The first of a stack also lies beneath its others, and stands for those that have none. */
const pages: Record<string, string> = {
  '/': 'Tabs/WorkoutScreens/WorkoutLanding',
  '/workouts': 'Tabs/WorkoutScreens/Workouts',
  '/calendar': 'Tabs/WorkoutScreens/Workout Calendar',
  '/habits': 'Tabs/WorkoutScreens/HabitTracking',
  '/feed': 'Tabs/FeedScreens/Feed',
  '/leaderboard': 'Tabs/Leaderboard/LeaderBoard',
  '/programs': 'Tabs/ProgramLibraryScreens/ProgramLibrary',
  '/messages': 'Tabs/MessagingScreens/Messaging',
  '/profile': 'Tabs/ProfileScreens/Profile',
  '/settings': 'Tabs/ProfileScreens/Settings',
  '/settings/account': 'Tabs/ProfileScreens/Account Settings',
  '/settings/acknowledgements': 'Tabs/ProfileScreens/Acknowledgements',
  '/journal': 'JournalScreens/Journal',
  '/maxes': 'MaxesScreens/Maxes',
  '/documents': 'Documents and Links/Documents',
  '/wearables': 'WearableStack/Wearables',
  '/body-map': 'BodyMapScreens/BodyMapScreen',
};
const addresses = Object.entries(pages);

const getPathFromState: LinkingOptions<ParamListBase>['getPathFromState'] = (state) => {
  const { search } = window.location;
  for (const names = focusedPath(state); names.length > 0; names.pop()) {
    // The feed's tab has another name where the feed is off.
    const route = names.join('/').replace(/^Tabs\/Journal/, 'Tabs/FeedScreens');
    const page =
      addresses.find(([, path]) => path === route) ?? addresses.find(([, path]) => path.startsWith(`${route}/`));
    if (page) return page[0] + search;
  }
  return `/${search}`;
};

const getStateFromPath: LinkingOptions<ParamListBase>['getStateFromPath'] = (path) => {
  const names = pages[path.replace(/\?.*/, '')]?.split('/');
  const name = names?.pop();
  if (!names || !name) return undefined;
  const stack = `${names.join('/')}/`;
  const [, first = ''] = addresses.find(([, other]) => other.startsWith(stack)) ?? [];
  const routes = [...new Set([first.slice(stack.length) || name, name])].map((route) => ({ name: route }));
  return names.reduceRight((state, navigator) => ({ routes: [{ name: navigator, state }] }), { routes });
};

/** The page has an address, and the browser's buttons go back and forth. */
export const addressBar: LinkingOptions<ParamListBase> = { prefixes: [], getPathFromState, getStateFromPath };
