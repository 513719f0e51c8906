import AsyncStorage from '@react-native-async-storage/async-storage';

import { checkFirstTimeVisit } from './checkFirstTimeVisit';

beforeEach(() => AsyncStorage.clear());

test('only the first visit is one, for each screen', async () => {
  expect(await checkFirstTimeVisit('HabitScreen')).toBe(true);
  expect(await AsyncStorage.getItem('HabitScreen')).toBe('["HabitScreen"]');
  expect(await checkFirstTimeVisit('HabitScreen')).toBe(false);
  expect(await checkFirstTimeVisit('BodyMapScreen')).toBe(true);
});

test('an entry that cannot be read shows no introduction', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  await AsyncStorage.setItem('HabitScreen', 'damaged');
  expect(await checkFirstTimeVisit('HabitScreen')).toBe(false);
  expect(warn).toHaveBeenCalledWith('Error checking first time visit', expect.anything());
});
