import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BackButton } from '@/shared/navigation/BackButton';
import { themed } from '@/shared/theme/Theme';

import { PageHeaderText } from './PageHeaderText';

type Props = {
  title: string;
  /** Where the stack shows no header, the page has an arrow of its own; where it lies over the page, room for it. */
  header?: 'own' | 'over';
  children?: ReactNode;
};

/** A page that holds its title. */
export function PlainPage({ title, header, children }: Props) {
  const styles = useStyles();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, header && { paddingTop: top }]}>
      {header ? <View style={styles.header}>{header === 'own' ? <BackButton /> : null}</View> : null}
      <PageHeaderText>{title}</PageHeaderText>
      {children}
    </View>
  );
}

/** The same as the component of a route. */
export const plainPage = (title: string, header?: Props['header']) => () => <PlainPage title={title} header={header} />;

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  header: { alignItems: 'flex-start', height: 56, justifyContent: 'center' },
}));
