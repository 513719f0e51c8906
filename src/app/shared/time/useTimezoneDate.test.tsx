import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { updateProfileFulfilled } from '@/store/sharedActions';
import { createAppStore } from '@/store/store';

import type { CurrentUser } from '../types';
import { useTimezoneDate } from './useTimezoneDate';

function datesOf(user: Pick<CurrentUser, 'userTimeZone'> & { userSettings?: { timeZone: string } }) {
  const { store } = createAppStore();
  store.dispatch(updateProfileFulfilled(user as CurrentUser));
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  return renderHook(useTimezoneDate, { wrapper }).result.current;
}

test("times are shown in the user's own zone, else in that of the organisation", () => {
  const userSettings = { timeZone: 'Asia/Tokyo' };
  const inChicago = datesOf({ userTimeZone: 'America/Chicago', userSettings });
  expect(inChicago.dateCreator('October 15, 2021 3:41:16 PM')).toBe('October 15th, 2021, 10:41 am');
  expect(inChicago.dateCreatorHM('October 15, 2021 3:41:16 PM')).toBe('10:41 am');
  expect(inChicago.dateCreatorMDY(new Date('2024-03-01T03:00:00Z'))).toBe('February 29th, 2024');
  expect(datesOf({ userTimeZone: '', userSettings }).dateCreatorHM('October 15, 2021 3:41:16 PM')).toBe('12:41 am');
});

test('neither a user without a zone nor an unreadable text fails', () => {
  const { dateCreator, dateCreatorMDY } = datesOf({ userTimeZone: '' });
  expect(dateCreator('yesterday')).toBe('yesterday');
  expect(dateCreatorMDY()).toMatch(/^\w+ \d+(st|nd|rd|th), \d{4}$/);
});
