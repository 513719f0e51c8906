import { ScrollView } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { themed } from '@/shared/theme/Theme';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch } from '@/store/hooks';

import type { ImportedIntegration } from '../types';
import { IntegrationPlaceholder, IntegrationRow } from './IntegrationRow';
import { selectIntegration, useImportedIntegrations } from './importedData';

/** The tests by other systems on the chosen date. */
export function ImportedIntegrations() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { data: integrations, hasFailed, reload } = useImportedIntegrations();

  const open = (integration: ImportedIntegration) => {
    dispatch(selectIntegration(integration));
    openPage('ImportedDataSelection');
  };

  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.page}>
      <TitleText size="page" fontWeight="700">
        Select an Integration
      </TitleText>
      <Text marginBottom={12}>Select an integration from below to view any imported data.</Text>
      {integrations?.map((integration) => (
        <IntegrationRow integration={integration} key={integration.id} onPress={() => open(integration)} />
      ))}
      {integrations?.length === 0 ? <Text style={styles.nothing}>Nothing was imported for this day.</Text> : null}
      {integrations || hasFailed ? null : [1, 2, 3, 4, 5].map((place) => <IntegrationPlaceholder key={place} />)}
      {hasFailed ? <NotLoaded onRetry={reload} text="The imported data could not be loaded." /> : null}
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  content: { gap: 12, padding: 16 },
  nothing: { color: colors.quiet, paddingVertical: 48, textAlign: 'center' },
}));
