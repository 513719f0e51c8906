import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';

import { Button } from './Button';
import { PageHeaderText } from './PageHeaderText';

type Props = { title: string; button: string; onPress: () => void; children: ReactNode };

/** Stands in for a page's content until its user has chosen something. The children, on a card, say what. */
export function ChooseFirst({ title, button, onPress, children }: Props) {
  const styles = useStyles();
  return (
    <View style={styles.page}>
      <PageHeaderText>{title}</PageHeaderText>
      <ScrollView contentContainerStyle={styles.middle}>
        <View style={styles.card}>{children}</View>
      </ScrollView>
      <Button label={button} onPress={onPress} style={styles.button} />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1, paddingBottom: 32 },
  middle: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 32 },
  card: {
    alignItems: 'center',
    backgroundColor: colors.panel,
    borderRadius: radius.card,
    gap: 16,
    padding: 32,
  },
  button: { height: 50, marginHorizontal: 32, width: 'auto' },
}));
