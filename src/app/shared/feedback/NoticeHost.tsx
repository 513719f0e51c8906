import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { speak } from '@/shared/ui/reader/speak';
import { usePresence } from '@/shared/ui/usePresence';

import { NoticePanel } from './NoticePanel';
import { type Notice, notices } from './notices';

/** Draws the passing notices over the app; they take no touches. */
export const NoticeHost = () => (
  <View style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
    {notices.useItems().map((notice) => (
      <PassingNotice key={notice.id} {...notice} />
    ))}
  </View>
);

type Props = Notice & { id: number; isTakenBack?: boolean };

function PassingNotice({ id, ms, onHidden, isTakenBack = false, fromBottom, ...panel }: Props) {
  const insets = useSafeAreaInsets();
  const [isOver, setOver] = useState(false);
  const { isPresent, progress } = usePresence(!isOver && !isTakenBack);

  const handleOver = useEffectEvent(() => {
    setOver(true);
    onHidden?.();
  });
  useEffect(() => {
    if (isTakenBack) return;
    const timer = setTimeout(handleOver, ms);
    return () => clearTimeout(timer);
  }, [isTakenBack, ms]);

  useEffect(() => {
    if (!isPresent) notices.change((shown) => shown.filter((other) => other.id !== id));
  }, [isPresent, id]);

  const spoken = [panel.text, panel.detail].filter(Boolean).join('. ');
  useEffect(() => speak(spoken), [spoken]);

  const isAtTop = fromBottom === undefined;
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [isAtTop ? -80 : 80, 0] });
  return (
    <Animated.View
      aria-live="polite"
      role="alert"
      style={[
        styles.notice,
        isAtTop ? { top: insets.top } : { bottom: insets.bottom + fromBottom },
        { opacity: progress, transform: [{ translateY }] },
      ]}
    >
      <NoticePanel {...panel} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ notice: { alignItems: 'center', left: 0, position: 'absolute', right: 0 } });
