import { useState } from 'react';
import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Picture } from '@/shared/ui/Picture';
import { Pressable } from '@/shared/ui/Pressable';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';

import type { ImportedIntegration } from '../types';
import { TestTime } from './TestTime';

/** A test in the list of a day. */
export function IntegrationRow({ integration, onPress }: { integration: ImportedIntegration; onPress: () => void }) {
  const styles = useStyles();
  return (
    <Pressable onPress={onPress}>
      <Card style={styles.row}>
        <Logo address={integration.logo} />
        <View style={styles.texts}>
          <Text size="large" fontWeight="700" numberOfLines={2}>
            {integration.testName}
          </Text>
          <TestTime time={integration.latestTimestampOfTestForTheDay} />
        </View>
        <GlyphIcon name="right-arrow" size={18} />
      </Card>
    </Pressable>
  );
}

function Logo({ address }: { address: string }) {
  const styles = useStyles();
  const [isShown, setIsShown] = useState(false);
  return (
    <View style={styles.logo}>
      {isShown ? null : (
        <Shimmer>
          <View style={[styles.logo, styles.noLogo]} />
        </Shimmer>
      )}
      <Picture contentFit="contain" onDisplay={() => setIsShown(true)} source={address} style={styles.picture} />
    </View>
  );
}

export function IntegrationPlaceholder() {
  const styles = useStyles();
  return (
    <Card style={styles.row}>
      <Shimmer style={styles.placeholder}>
        <ShimmerBar height={50} width={50} />
        <View style={styles.texts}>
          <ShimmerBar height={18} width="40%" />
          <ShimmerBar height={14} width="75%" />
        </View>
      </Shimmer>
    </Card>
  );
}

const useStyles = themed(({ colors }) => ({
  row: { alignItems: 'center', flexDirection: 'row', gap: 12, minHeight: 88, padding: 14 },
  texts: { flex: 1, gap: 4 },
  logo: { height: 50, width: 50 },
  noLogo: { backgroundColor: colors.panel, borderRadius: radius.field },
  picture: { height: 50, position: 'absolute', width: 50 },
  placeholder: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 12 },
}));
