import { ScrollView } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { themed } from '@/shared/theme/Theme';
import { NotLoaded } from '@/shared/ui/NotLoaded';

import { useSelectedIntegration } from './importedData';
import { Results, ResultsPlaceholder } from './Results';
import { TestHeader } from './TestHeader';

const openList = () => openPage('ImportedIntegrations');

/** The results of one test. */
export function ImportedDataSelection() {
  const styles = useStyles();
  const { integration, data, hasFailed, reload } = useSelectedIntegration();
  return (
    <ScrollView style={styles.page}>
      <TestHeader onBack={openList} test={integration} />
      {data ? <Results data={data} /> : null}
      {data || hasFailed ? null : <ResultsPlaceholder />}
      {hasFailed ? (
        // Without an integration: another athlete has been chosen meanwhile.
        <NotLoaded onRetry={integration ? reload : openList} text="The imported data could not be loaded." />
      ) : null}
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
}));
