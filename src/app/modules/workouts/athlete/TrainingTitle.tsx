import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';

import { AthleteName } from './AthleteName';

/** The title of a page that may show another athlete's training. */
export function TrainingTitle({ title }: { title: string }) {
  const styles = useStyles();
  return (
    <View style={styles.place}>
      <PageHeaderText marginBottom={0}>{title}</PageHeaderText>
      <AthleteName style={styles.name} />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  place: { marginBottom: 15 },
  name: { color: colors.quiet, marginHorizontal: 15 },
}));
