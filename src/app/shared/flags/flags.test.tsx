import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { settings } from '@/platform/settings';
import type { CurrentUser } from '@/shared/types';

import { configureAndIdentifyLaunchDarklyUser } from './configureAndIdentifyLaunchDarklyUser';
import { FeatureFlag } from './FeatureFlag';
import { fetchiOSBackgroundWearableSyncFeatureFlag } from './fetchiOSBackgroundWearableSyncFeatureFlag';
import { launchDarklyClient } from './launchDarklyClient';

const mockFlags: Record<string, unknown> = {};
const mockService = { users: [] as object[], onChange: () => {} };
jest.mock('@/platform/flagService', () => ({
  async startFlagService(_key: string, user: object) {
    mockService.users.push(user);
    const client = {
      variation: (key: string, fallback: unknown) => mockFlags[key] ?? fallback,
      on(_event: string, listener: () => void) {
        mockService.onChange = listener;
      },
    };
    return { client, identified: Promise.reject(new Error('Took too long')) };
  },
}));

test('without a key the flags are those that development has set', async () => {
  settings.developmentFlags = '{"wearables":true}';
  configureAndIdentifyLaunchDarklyUser({} as CurrentUser);
  expect(launchDarklyClient.read('wearables')).toBe(true);
  expect(launchDarklyClient.read('habit-tracking')).toBe(false);
  expect(mockService.users).toEqual([]);
});

test('with one they follow the first user of the run, also when the service was slow at first', async () => {
  settings.featureFlagKey = 'key';
  const log = jest.spyOn(console, 'log').mockImplementation();
  render(
    <FeatureFlag flagKey="wearables">
      <Text>Wearables</Text>
    </FeatureFlag>,
  );
  expect(screen.queryByText('Wearables')).toBeNull();

  const ann = {
    id: 12,
    first: 'Ann',
    last: 'Lee',
    email: 'ann@example.test',
    accountCode: 500,
    organizationAccessLevel: 3,
  };
  mockFlags.wearables = true;
  await act(async () => {
    configureAndIdentifyLaunchDarklyUser({ ...ann, admin: 1 } as CurrentUser);
    configureAndIdentifyLaunchDarklyUser({ ...ann, id: 13, admin: 0 } as CurrentUser);
  });
  expect(screen.getByText('Wearables')).toBeTruthy();
  expect(log).toHaveBeenCalledWith('launchDarklyClientError', expect.any(Error));
  expect(mockService.users).toEqual([
    {
      kind: 'user',
      key: '12',
      firstName: 'Ann',
      lastName: 'Lee',
      email: 'ann@example.test',
      custom: {
        accountCode: '500',
        admin: 'true',
        appVersion: expect.any(String),
        organizationAccessLevel: '3',
        platform: 'ios',
      },
    },
  ]);

  mockFlags.wearables = false;
  act(() => mockService.onChange());
  expect(screen.queryByText('Wearables')).toBeNull();

  mockFlags['ios-background-wearable-sync'] = 'a text by mistake';
  expect(fetchiOSBackgroundWearableSyncFeatureFlag()).toBe(false);
});
