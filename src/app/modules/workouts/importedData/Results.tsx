import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { SelectField } from '@/shared/ui/fields/SelectField';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';

import type { ImportedIntegrationData } from '../types';
import { MetricBox } from './MetricBox';
import { ResultTable } from './ResultTable';
import { ALL_ATTEMPTS, findLastBestMetricRowIndex, resultTable, type Sort, sortRows, summaryOf } from './readResults';

/** The results of a test: all measures, or one. */
export function Results({ data }: { data: ImportedIntegrationData }) {
  const [metric, setMetric] = useState(ALL_ATTEMPTS);
  const [sort, setSort] = useState<Sort>();
  const { headers, rows } = resultTable(data, metric);
  const sorted = sort && headers.includes(sort.column) ? sortRows(rows, sort) : rows;
  const options = [...new Set([ALL_ATTEMPTS, ...data.metrics])].map((name) => ({ label: name, value: name }));

  const handleSort = (column: string) =>
    setSort({ column, isDescending: column === sort?.column && !sort.isDescending });

  return (
    <View style={styles.content}>
      <View style={styles.filter}>
        <Text fontWeight="700">Filter By:</Text>
        <SelectField label="Filter By" onChange={setMetric} options={options} value={metric} />
      </View>
      <View style={styles.boxes}>
        {summaryOf(data, metric).map((one) => (
          <MetricBox {...one} key={one.title} />
        ))}
      </View>
      <ResultTable
        bestRow={
          metric === ALL_ATTEMPTS ? -1 : findLastBestMetricRowIndex(sorted, data.results.Attempt.data.bestMetric)
        }
        headers={headers}
        onSort={handleSort}
        rows={sorted}
        sort={sort}
      />
    </View>
  );
}

export const ResultsPlaceholder = () => (
  <Shimmer style={styles.content}>
    <ShimmerBar height={56} width="100%" />
    <View style={styles.boxes}>
      {[1, 2, 3].map((place) => (
        <ShimmerBar height={72} key={place} width="31%" />
      ))}
    </View>
    {[1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((place) => (
      <ShimmerBar height={24} key={place} width="100%" />
    ))}
  </Shimmer>
);

const styles = StyleSheet.create({
  content: { gap: 20, paddingHorizontal: 16, paddingVertical: 20 },
  filter: { gap: 8 },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
