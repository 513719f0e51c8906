/*
 * Answers with a user's imported tests of a day: a summary of them all, or the results of one,
 * arranged by attempt and by metric. Both start from `testsOf`, which limits them to the target
 * user and the organisation.
 */
import dayjs from 'dayjs';

import type { ImportedDataCell, ImportedIntegration, ImportedIntegrationData } from '@/modules/workouts/types';
import type { Day } from '@/shared/types';

import { refuse } from '../refusal';
import { route, type SignedInRequest } from '../router';
import type { ImportedTest } from './importedData.demo';

type Asked = Pick<SignedInRequest, 'target' | 'organisation' | 'data'>;

const testsOf = ({ target, organisation, data }: Asked, date: Day) =>
  data.importedTests.filter(
    (test) => test.userId === target.id && test.accountCode === organisation.accountCode && test.date === date,
  );

/**
 * Takes the owner, the metrics and the separate date and time out, so that the rest can be passed
 * on as it is.
 */
const shown = ({ userId, accountCode, metrics, date, time, ...test }: ImportedTest): ImportedIntegration => ({
  ...test,
  latestTimestampOfTestForTheDay: `${dayjs(date).format('MMMM Do, YYYY')}, ${time}`,
});

const ATTEMPT = 'Attempt';

const cell = (columnName: string, value: number): ImportedDataCell => ({ columnName, value });

/** Of a time less is better, of everything else more. */
const best = (metric: string, values: number[]) =>
  metric.includes('Time') ? Math.min(...values) : Math.max(...values);

/**
 * The deviation divides by the number of values, not by one less. For 3.62, 3.58 and 3.6 the
 * average is 3.6, the best 3.58 and the deviation about 0.016.
 */
function statisticsOf(metric: string, values: number[]) {
  const average = values.reduce((sum, value) => sum + value, 0) / values.length;
  const variance = values.reduce((sum, value) => sum + (value - average) ** 2, 0) / values.length;
  return { average, best: best(metric, values), deviation: Math.sqrt(variance) };
}

function resultsOf({ metrics }: ImportedTest): ImportedIntegrationData {
  const names = Object.keys(metrics);
  // The first metric leads: it sets the number of rows, and its best value picks `bestMetric`.
  // With jump heights 41.2, 43.6 and 42.9 that is the second row; on a tie the earlier attempt
  // wins. The defaults give empty results for a test without metrics.
  const [[main, values] = ['', []]] = Object.entries(metrics);
  // An attempt for which another metric has no value shows 0 there.
  const rows = values.map((_, index) => [
    cell(ATTEMPT, index + 1),
    ...names.map((name) => cell(name, metrics[name]?.[index] ?? 0)),
  ]);
  const perMetric = <T>(make: (name: string, values: number[]) => T) =>
    Object.fromEntries(Object.entries(metrics).map(([name, list]) => [name, make(name, list)]));
  return {
    metrics: ['View All', ...names],
    results: {
      Attempt: {
        data: {
          headers: [ATTEMPT, ...names].map((headerName) => ({ headerName })),
          rows,
          bestMetric: rows[values.indexOf(best(main, values))] ?? [],
        },
      },
      Metric: {
        data: {
          rows: perMetric((name, list) => list.map((value, index) => [cell(ATTEMPT, index + 1), cell(name, value)])),
          statistics: perMetric(statisticsOf),
        },
      },
    },
  };
}

const summary = (asked: Asked & { params: { date: Day } }) => testsOf(asked, asked.params.date).map(shown);

const data = (asked: Asked & { params: { date: Day; integrationName: string; testType: string } }) => {
  const { date, integrationName, testType } = asked.params;
  // Name and type together pick the test; if several match on that day, the first is taken.
  const test = testsOf(asked, date).find((one) => one.integrationName === integrationName && one.testType === testType);
  return resultsOf(test ?? refuse(404, 'No such test on this day'));
};

const own = '/me/accounts/:acc/integrations/imports';
const ofAthlete = '/accounts/:acc/integrations/users/:userId/imports';

export const importedData = [
  route('GET', `${own}/:date/summary`, summary),
  route('GET', `${ofAthlete}/:date/summary`, summary),
  route('GET', `${own}/:integrationName/:testType/:date/data`, data),
  route('GET', `${ofAthlete}/:integrationName/:testType/:date/data`, data),
];
