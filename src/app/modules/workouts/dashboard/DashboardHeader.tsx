import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { themed } from '@/shared/theme/Theme';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { Picture } from '@/shared/ui/Picture';
import { Text } from '@/shared/ui/Text';
import { useCurrentUser } from '@/store/hooks';

import { CARD_WIDTH } from './CardCarousel';

/** How much of the header lies under the cards. */
export const OVERLAP = 70;
/** Height below the status bar. */
const HEIGHT = 290;
const MENU = 56;

/** The greeting, in the organisation's colour. A long name makes it higher. */
export function DashboardHeader() {
  const styles = useStyles();
  const { top } = useSafeAreaInsets();
  const { first, organizationName, userSkin } = useCurrentUser();
  return (
    <View style={[styles.band, { minHeight: top + HEIGHT, paddingTop: top + MENU }]}>
      <PageHeaderText style={[styles.title, styles.text]}>Dashboard</PageHeaderText>
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text size="title" fontWeight="700" style={styles.text}>
            {organizationName}
          </Text>
          <Text style={styles.text}>{first ? `Welcome, ${first}` : 'Welcome'}</Text>
        </View>
        {userSkin?.logo ? <Picture contentFit="contain" source={userSkin.logo} style={styles.logo} /> : null}
      </View>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  band: {
    backgroundColor: colors.primary,
    paddingBottom: OVERLAP + 24,
    // As far from the edge as the cards.
    paddingHorizontal: `${50 * (1 - CARD_WIDTH)}%`,
  },
  title: { marginLeft: 0 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 16, justifyContent: 'space-between' },
  texts: { flexShrink: 1, gap: 4, maxWidth: '80%' },
  text: { color: colors.onPrimary },
  logo: { height: 50, width: 60 },
}));
