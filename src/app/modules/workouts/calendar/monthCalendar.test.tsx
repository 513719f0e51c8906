import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { MainStack } from '@/modules/navigation/MainStack';
import { openPage } from '@/shared/navigation/openPage';
import { setSharedAthlete } from '@/shared/state/actions';
import type { UserSummary } from '@/shared/types';

import { renderInApp, startApp } from '../../../../../tests/unit/app';
import { setHiddenWorkoutsToggle } from '../actions';
import { chooseAthlete } from '../athlete/chooseAthlete';

/** In January 2027, for a coach who also sees hidden workouts. */
async function start() {
  jest.setSystemTime(new Date('2027-01-05T12:00:00Z'));
  const { service, store } = await startApp('cole.hart@example.test');
  store.dispatch(setSharedAthlete({ id: 12, first: 'Ann', last: 'Lee' } as UserSummary));
  store.dispatch(setHiddenWorkoutsToggle(true));
  renderInApp(<MainStack />, store);
  act(() => openPage('Workout Calendar'));
  await screen.findByRole('button', { name: 'Month: January' });
  const queries = () => service.requests().map(({ query }) => query);
  /** The one request that comes once all is at rest. */
  const expectRequest = async (start: string, end: string) => {
    const query = `dateRangeStart=${start}&dateRangeEnd=${end}&showHiddenItems=false`;
    await waitFor(() => expect(queries()).toContain(query));
    expect(queries().filter((other) => other.includes('dateRange'))).toEqual([query]);
    service.clearRequests();
  };
  await waitFor(() => expect(queries()).toContainEqual(expect.stringContaining('2026-12-11')));
  service.clearRequests();
  return { expectRequest };
}

test('a calendar that could not be loaded says so, comes by itself, and again for an athlete who is chosen twice', async () => {
  const { service, store } = await startApp('cole.hart@example.test');
  const ann = { id: 12, first: 'Ann', last: 'Lee' } as UserSummary;
  act(() => void store.dispatch(chooseAthlete(ann)));
  service.addRule({ path: '/**/workouts/overview', status: 502, times: 2 });
  renderInApp(<MainStack />, store);
  act(() => openPage('Workout Calendar'));
  await screen.findByText('The calendar could not be loaded.');
  const marked = () => screen.findAllByRole('button', { name: /^Friday, January 1, / });
  await marked();
  expect(screen.queryByText('The calendar could not be loaded.')).toBeNull();
  act(() => void store.dispatch(chooseAthlete(ann)));
  await marked();
});

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

async function expectMonth(month: string, year: number) {
  await screen.findByRole('button', { name: `Month: ${month}` });
  screen.getByRole('button', { name: `Year: ${year}` });
}

/** Moves past places, counted in pages: after `drag` under a finger. */
function findPager() {
  let pager = screen.getAllByRole('button', { name: /^Friday, January 15/ }).at(-1) as ReactTestInstance;
  while (pager.parent && !pager.props.horizontal) pager = pager.parent;
  const { height, width } = Dimensions.get('window');
  const measures = { contentSize: { height, width: 37 * width }, layoutMeasurement: { height, width } };
  return {
    drag: () => fireEvent(pager, 'scrollBeginDrag'),
    pass(...pages: number[]) {
      for (const page of pages) {
        fireEvent.scroll(pager, { nativeEvent: { ...measures, contentOffset: { x: page * width, y: 0 } } });
      }
    },
  };
}

test('arrows, selectors and swipes show one month, which loads once and without hidden workouts', async () => {
  const { expectRequest } = await start();
  const { drag, pass } = findPager();
  for (const _ of [1, 2, 3, 4, 5]) press('Next month');
  pass(24.4, 26, 28.2);
  await expectMonth('June', 2027);
  await expectRequest('2027-05-14', '2027-07-14');

  drag();
  pass(29.3, 29.6, 30);
  await expectMonth('July', 2027);
  await expectRequest('2027-06-12', '2027-08-12');

  press('Year: 2027');
  fireEvent.press(await screen.findByRole('radio', { name: '2028' }));
  pass(31, 34);
  await expectMonth('January', 2028);
  await expectRequest('2027-12-10', '2028-02-10');
});
