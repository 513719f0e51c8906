import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';

import { navigationRef } from '@/shared/navigation/navigationRef';
import { overlays } from '@/shared/ui/Overlay';

import { AlertHost } from './AlertHost';
import { Layer } from './Layer';
import { NoticeHost } from './NoticeHost';
import { onBackPress } from './onBackPress';

/** Holds the app's screens, and over them sheets, modals, dialogs, alerts and notices. */
export const OverlayHost = ({ children }: { children: ReactNode }) => (
  <View style={styles.host}>
    <Layers>{children}</Layers>
    <NoticeHost />
    <AlertHost />
  </View>
);

function Layers({ children }: { children: ReactNode }) {
  const open = overlays.useItems();
  const inOrder = [...open.filter(({ isOnTop }) => !isOnTop), ...open.filter(({ isOnTop }) => isOnTop)];
  const top = inOrder.at(-1);
  const isCovered = top !== undefined;
  const handleBack = useEffectEvent(() => top?.onBack?.());
  useEffect(() => (isCovered ? onBackPress(() => handleBack()) : undefined), [isCovered]);

  return (
    <>
      <Layer isCovered={isCovered} isMain onBack={goBack}>
        {children}
      </Layer>
      {inOrder.map((overlay) => (
        <Layer key={overlay.id} isCovered={overlay !== top} isLeaving={overlay.isLeaving} onBack={overlay.onBack}>
          {overlay.children}
        </Layer>
      ))}
    </>
  );
}

const goBack = () => {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
};

const styles = StyleSheet.create({ host: { flex: 1 } });
