import type { ImportedDataCell, ImportedIntegrationData } from '../types';

export const ALL_ATTEMPTS = 'View All';
const ATTEMPT = 'Attempt';

type Row = ImportedDataCell[];
export type Sort = { column: string; isDescending: boolean };

/** "Jump Height (cm)" is a title with a unit. */
export function parseTitle(text: string) {
  const [, title = text, unit = ''] = /^(.*)\((.*)\)/s.exec(text) ?? [];
  return { title: title.trim(), unit: unit.trim() };
}

/** All attempts with every measure, or with one. */
export function resultTable({ results: { Attempt, Metric } }: ImportedIntegrationData, metric: string) {
  return metric === ALL_ATTEMPTS
    ? { headers: Attempt.data.headers.map(({ headerName }) => headerName), rows: Attempt.data.rows }
    : { headers: [ATTEMPT, metric], rows: Metric.data.rows[metric] ?? [] };
}

/** Sorts numbers by value, and texts by letter. */
export function sortRows(rows: Row[], { column, isDescending }: Sort): Row[] {
  const keyOf = (row: Row) => row.find(({ columnName }) => columnName === column)?.value ?? '';
  const order = (a: Row, b: Row) => (keyOf(a) > keyOf(b) ? 1 : keyOf(a) < keyOf(b) ? -1 : 0);
  return [...rows].sort((a, b) => (isDescending ? order(b, a) : order(a, b)));
}

export const findLastBestMetricRowIndex = (rows: Row[], best: Row) =>
  rows.findLastIndex((row) =>
    row.some((cell) => best.some(({ columnName, value }) => columnName === cell.columnName && value === cell.value)),
  );

export type Metric = { title: string; value: string; unit: string; isDeviation?: boolean };

const twoDecimals = (value: number | undefined) => (value === undefined ? '0' : value.toFixed(2));

/** The summary of the results: the best attempt, or the statistics of one measure. */
export function summaryOf(data: ImportedIntegrationData, metric: string): Metric[] {
  if (metric !== ALL_ATTEMPTS) {
    const { average, best, deviation } = data.results.Metric.data.statistics[metric] ?? {};
    const { unit } = parseTitle(metric);
    const sign = (deviation ?? 0) >= 0 ? '+' : '';
    return [
      { title: 'Average', value: twoDecimals(average), unit },
      { title: 'Best', value: twoDecimals(best), unit },
      { title: 'Deviation', value: sign + twoDecimals(deviation), unit: '', isDeviation: true },
    ];
  }
  return data.results.Attempt.data.bestMetric
    .filter(({ columnName }) => columnName !== ATTEMPT)
    .map(({ columnName, value }) => {
      const isNumber = value !== '' && Number.isFinite(Number(value));
      return { ...parseTitle(columnName), value: isNumber ? Number(value).toFixed(2) : String(value) };
    });
}
