import { Image, ImageBackground, StyleSheet, View } from 'react-native';

import { Button } from '@/shared/ui/Button';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';

export const ErrorFallback = ({ onReset }: { onReset: () => void }) => (
  <ImageBackground source={require('../../../../assets/errorBackground.jpg')} style={styles.page}>
    <Image source={require('../../../../assets/logo.png')} style={styles.logo} />
    <TitleText color="white" fontWeight="800" size="page" textAlign="center">
      {"That didn't go \nas planned!"}
    </TitleText>
    <Text color="white" textAlign="center">
      We encountered an error, our apologies. The issue has been reported and we are working hard to solve it.
    </Text>
    <Text color="white" textAlign="center">
      Meanwhile, you can try to reload the app.
    </Text>
    <View style={styles.button}>
      <Button label="RELOAD" onPress={onReset} />
    </View>
  </ImageBackground>
);

const styles = StyleSheet.create({
  page: { alignItems: 'center', flex: 1, gap: 16, justifyContent: 'center', padding: 32 },
  logo: { height: 120, width: 120 },
  button: { marginTop: 16, width: '100%' },
});
