import { StatusBar } from 'expo-status-bar';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { HeaderRow } from '@/shared/navigation/HeaderRow';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { themed } from '@/shared/theme/Theme';
import { IconButton } from '@/shared/ui/IconButton';
import { ShadedPicture } from '@/shared/ui/ShadedPicture';
import { TitleText } from '@/shared/ui/TitleText';

import type { ImportedIntegration } from '../types';
import { TestTime } from './TestTime';

const LONGEST_NAME = 22;
/** Status bars are lower than this on phones without a notch. */
const NOTCH = 30;

type Props = { test: ImportedIntegration | undefined; onBack: () => void };

/** The name of a test, over the logo of its system. */
export function TestHeader({ test, onBack }: Props) {
  const styles = useStyles();
  const isInFront = useIsInFront();
  const { top } = useSafeAreaInsets();
  const name = test?.testName ?? '';
  return (
    <View style={[styles.band, { height: top > NOTCH ? 250 : 170, paddingTop: top }]}>
      {isInFront ? <StatusBar style="light" /> : null}
      <ShadedPicture blurRadius={12} shade={0.6} source={test?.logo} />
      <HeaderRow>
        <IconButton color="white" glyph="left-arrow" label="Back" onPress={onBack} size={22} />
      </HeaderRow>
      {test ? (
        <View style={styles.texts}>
          <TitleText aria-label={name} color="white" size="heading" fontWeight="700">
            {name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME)}...` : name}
          </TitleText>
          <TestTime color="white" time={test.latestTimestampOfTestForTheDay} />
        </View>
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  band: { alignItems: 'flex-start', backgroundColor: colors.darkBlue, justifyContent: 'space-between' },
  texts: { gap: 4, paddingBottom: 16, paddingHorizontal: 16 },
}));
