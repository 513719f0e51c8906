import { ScrollView } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { themed } from '@/shared/theme/Theme';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { useWhenOnline } from '@/shared/useWhenOnline';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { Results, ResultsPlaceholder } from '../components/importedData/Results';
import { TestHeader } from '../components/importedData/TestHeader';
import { fetchSelectedIntegrationByDate, selectedIntegration } from '../importedData/importedDataOperations';

const openList = () => openPage('ImportedIntegrations');

/** The results of one test. */
export function ImportedDataSelection() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const test = useAppSelector(selectedIntegration);
  const results = useAppSelector(({ importedData }) => importedData.data.selectedIntegrationData);
  const isLoading = useAppSelector(({ importedData }) => importedData.ui.selectedIntegrationDataLoading);
  const load = () => void dispatch(fetchSelectedIntegrationByDate());

  // What opens the page loads them; not without a network.
  useWhenOnline(() => {
    if (!results && !isLoading) load();
  });

  return (
    <ScrollView style={styles.page}>
      <TestHeader onBack={openList} test={test} />
      {test && results ? <Results data={results} /> : null}
      {test && isLoading ? <ResultsPlaceholder /> : null}
      {/* Without a test, another athlete has been chosen meanwhile. */}
      {test && (results || isLoading) ? null : (
        <NotLoaded onRetry={test ? load : openList} text="The imported data could not be loaded." />
      )}
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.background[0], flex: 1 },
}));
