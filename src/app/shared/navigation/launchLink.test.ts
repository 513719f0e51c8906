import { Linking } from 'react-native';

const isReset = (link: string) => link.includes('reset-password/');

/** The app as it is after a start by this link. */
function launch(link: string | null) {
  jest.mocked(Linking.getInitialURL).mockResolvedValue(link);
  let launchLink = {} as typeof import('./launchLink');
  jest.isolateModules(() => {
    launchLink = require('./launchLink');
  });
  return launchLink;
}

test('the link that launched the app is there once, whoever asks', async () => {
  const { takeLaunchLink } = launch('pelidor://reset-password/token');
  const answers = await Promise.all([takeLaunchLink(isReset), takeLaunchLink()]);
  expect(answers).toEqual(['pelidor://reset-password/token', null]);
  expect(await takeLaunchLink()).toBeNull();
});

test('one that is not wanted is left for the next who asks', async () => {
  const { takeLaunchLink } = launch('pelidor://feed/12');
  expect(await takeLaunchLink(isReset)).toBeNull();
  expect(await takeLaunchLink()).toBe('pelidor://feed/12');
});

test('an app that is opened again, by another link, follows that one', async () => {
  const { takeLaunchLink, forgetLaunchLink } = launch('pelidor://feed/12');
  await takeLaunchLink();
  forgetLaunchLink();
  jest.mocked(Linking.getInitialURL).mockResolvedValue('pelidor://feed/13');
  expect(await takeLaunchLink()).toBe('pelidor://feed/13');
});
