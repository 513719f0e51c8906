import { NunitoSans_400Regular } from '@expo-google-fonts/nunito-sans/400Regular';
import { NunitoSans_600SemiBold } from '@expo-google-fonts/nunito-sans/600SemiBold';
import { NunitoSans_700Bold } from '@expo-google-fonts/nunito-sans/700Bold';
import { NunitoSans_800ExtraBold } from '@expo-google-fonts/nunito-sans/800ExtraBold';
import type { TextStyle } from 'react-native';

/** For `useFonts`. Phones know only one weight of an app's font family, so each weight is a family. */
export const appFonts = {
  'Nunito Sans': NunitoSans_400Regular,
  'Nunito Sans SemiBold': NunitoSans_600SemiBold,
  'Nunito Sans Bold': NunitoSans_700Bold,
  'Nunito Sans ExtraBold': NunitoSans_800ExtraBold,
};

/** The style that draws the app's font at a weight. */
export function fontFace(weight?: TextStyle['fontWeight']): Pick<TextStyle, 'fontFamily' | 'fontWeight'> {
  return { fontFamily: familyOf(weight), fontWeight: 'normal' };
}

function familyOf(weight: TextStyle['fontWeight'] = 'normal'): keyof typeof appFonts {
  const value = weight === 'bold' ? 700 : Number(weight);
  if (value >= 800) return 'Nunito Sans ExtraBold';
  if (value >= 700) return 'Nunito Sans Bold';
  if (value >= 600) return 'Nunito Sans SemiBold';
  return 'Nunito Sans';
}
