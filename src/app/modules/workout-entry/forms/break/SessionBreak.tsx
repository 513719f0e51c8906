import { ScrollView, View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

import { useOpenItem } from '../../useOpenItem';

/** A break between two parts of a day. */
export function SessionBreak() {
  const styles = useStyles();
  const { title, additionalInformation } = useOpenItem().item;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Card style={styles.card}>
        <View style={styles.circle}>
          <GlyphIcon name="break" size={28} />
        </View>
        <Text size="heading" fontWeight="700" role="heading" textAlign="center">
          {title || 'Session Break'}
        </Text>
        {additionalInformation ? <Text textAlign="center">{additionalInformation}</Text> : null}
      </Card>
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  // Room for the footer, which lies over the content.
  page: { flexGrow: 1, justifyContent: 'center', padding: 16, paddingBottom: 120, paddingTop: 64 },
  card: { alignItems: 'center', gap: 16, padding: 24 },
  circle: {
    alignItems: 'center',
    borderColor: colors.text,
    borderRadius: radius.round,
    borderWidth: 2,
    height: 60,
    justifyContent: 'center',
    width: 60,
  },
}));
