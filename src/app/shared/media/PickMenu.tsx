import AsyncStorage from '@react-native-async-storage/async-storage';
import type { Route } from '@react-navigation/native';
import { type ComponentProps, useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { navigationRef } from '@/shared/navigation/navigationRef';
import { useTheme } from '@/shared/theme/Theme';
import { type MenuItem, PopupMenu } from '@/shared/ui/PopupMenu';
import { useCurrentUser } from '@/store/hooks';

import { handleAccessCamera, handleAccessPhotoLibrary, handleInterruptedPick, type PickedMedia } from './pickMedia';

type Props = Omit<ComponentProps<typeof PopupMenu>, 'items'> & {
  onPicked: (picked: PickedMedia) => void;
  /** Called with true before the picker opens, and with false once the file is ready. A video may take a while. */
  onPicking?: (isPicking: boolean) => void;
  /** No videos. */
  isPhoto?: boolean;
};

/** Key in the phone's storage: who is picking something, and on which page. */
const PICKING = 'picking';

/** A button that opens the camera or the phone's photos and videos. It shows a spinner until the file is ready. */
export function PickMenu({ onPicked, onPicking, isPhoto = false, isBusy = false, children, ...menu }: Props) {
  const { colors } = useTheme();
  const { id } = useCurrentUser();
  const [picking, setPicking] = useState(0);
  const isWaiting = isBusy || picking > 0;

  const place = () => {
    const page: Partial<Route<string>> | undefined = navigationRef.isReady() ? navigationRef.getCurrentRoute() : {};
    return JSON.stringify([id, page?.name, page?.params]);
  };
  const pick = (open: (onPicked: Props['onPicked']) => Promise<void>) => async () => {
    setPicking((before) => before + 1);
    onPicking?.(true);
    void AsyncStorage.setItem(PICKING, place());
    await open(onPicked);
    void AsyncStorage.removeItem(PICKING);
    setPicking((before) => before - 1);
    onPicking?.(false);
  };
  // When memory runs short, Android ends the app behind the camera. The picture comes when its page opens again.
  const takeUp = useEffectEvent(async () => {
    if ((await AsyncStorage.getItem(PICKING)) !== place()) return;
    await AsyncStorage.removeItem(PICKING);
    await handleInterruptedPick(onPicked);
  });
  useEffect(() => void takeUp(), []);

  const photo: MenuItem = {
    glyph: 'camera',
    label: 'Take Photo',
    onPress: pick((take) => handleAccessCamera('image', take)),
  };
  const video: MenuItem = {
    glyph: 'video-add',
    label: 'Take Video',
    onPress: pick((take) => handleAccessCamera('video', take)),
  };
  const library: MenuItem = {
    glyph: 'gallery',
    label: isPhoto ? 'Photo Library' : 'Media Library',
    onPress: pick(handleAccessPhotoLibrary),
  };
  return (
    <PopupMenu {...menu} isBusy={isBusy} items={isPhoto ? [photo, library] : [video, photo, library]}>
      <View style={isWaiting && styles.waiting}>{children}</View>
      {isWaiting ? <ActivityIndicator color={colors.text} style={StyleSheet.absoluteFill} /> : null}
    </PopupMenu>
  );
}

const styles = StyleSheet.create({ waiting: { opacity: 0.2 } });
