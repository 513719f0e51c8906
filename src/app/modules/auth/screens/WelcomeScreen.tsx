import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { ActivityIndicator, Animated, Image, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { animateTo } from '@/shared/ui/animateTo';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setActiveBottomSheet } from '../actions';
import { ModalHandler } from '../components/ModalHandler';
import { MovingBackground } from '../components/MovingBackground';
import { RegisterForm } from '../components/RegisterForm';

/** The first screen of the app. */
export function WelcomeScreen() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const isUserLoading = useAppSelector((state) => state.auth.ui.isUserLoading);
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => animateTo(opacity, 1, 250), [opacity]);

  return (
    <View style={styles.page}>
      <StatusBar hidden />
      <MovingBackground />
      <Animated.View style={[styles.column, { opacity, paddingBottom: bottom + 24 }]}>
        <View style={styles.room} />
        <Image
          accessibilityLabel="Pelidor"
          accessible
          resizeMode="contain"
          source={require('../../../../../assets/logo.png')}
          style={styles.logo}
        />
        <View style={styles.room}>{isUserLoading ? <ActivityIndicator color="white" size="large" /> : null}</View>
        <View style={styles.buttons}>
          <WelcomeButton label="Login" onPress={() => dispatch(setActiveBottomSheet('login'))} isFilled />
          <WelcomeButton label="Dora-Vida" onPress={() => dispatch(setActiveBottomSheet('easyJoin'))} />
        </View>
      </Animated.View>
      <ModalHandler />
      <RegisterForm />
    </View>
  );
}

type WelcomeButtonProps = { label: string; onPress: () => void; isFilled?: boolean };

function WelcomeButton({ label, onPress, isFilled }: WelcomeButtonProps) {
  const styles = useStyles();
  return (
    <Pressable onPress={onPress} style={[styles.button, isFilled && styles.filled]}>
      <Text fontWeight="700" numberOfLines={1} style={[styles.label, isFilled && styles.filledLabel]}>
        {label}
      </Text>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.darkBlue, flex: 1 },
  column: { alignItems: 'center', flex: 1 },
  room: { flex: 1, justifyContent: 'center' },
  logo: { height: 200, width: 200 },
  buttons: { flexDirection: 'row', justifyContent: 'space-evenly', width: '100%' },
  button: {
    alignItems: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.12)',
    borderColor: 'rgba(255, 255, 255, 0.6)',
    borderRadius: radius.control,
    borderWidth: 1,
    height: 52,
    justifyContent: 'center',
    width: '45%',
  },
  filled: { backgroundColor: colors.green, borderColor: colors.green },
  label: { color: 'white', letterSpacing: 0.5, textTransform: 'uppercase' },
  filledLabel: { color: colors.darkBlue },
}));
