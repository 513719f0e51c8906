import { Image } from 'expo-image';

import { useTheme } from '@/shared/theme/Theme';

/** Fills the card of a day without work. */
export function WeightRoom() {
  const { colors } = useTheme();
  return (
    <Image
      contentFit="contain"
      source={require('../../../../../../assets/weightroom_white_transparent.png')}
      style={{ alignSelf: 'center', flex: 1, opacity: 0.6, width: '75%' }}
      tintColor={colors.text}
    />
  );
}
