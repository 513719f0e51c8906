import type { ReactNode } from 'react';
import { Animated, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { CloseButton } from '@/shared/navigation/CloseButton';
import { themed } from '@/shared/theme/Theme';
import { Overlay } from '@/shared/ui/Overlay';
import { Text } from '@/shared/ui/Text';
import { usePresence } from '@/shared/ui/usePresence';

type Props = {
  isOpen: boolean;
  onClose: () => void;
  title?: string;
  isCloseOnRight?: boolean;
  children?: ReactNode;
};

/** A page over everything; only its own controls close it. */
export function FullScreenModal({ isOpen, onClose, title, isCloseOnRight = false, children }: Props) {
  const styles = useStyles();
  const { top, bottom } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const { isPresent, progress } = usePresence(isOpen);
  if (!isPresent) return null;

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <Overlay isLeaving={!isOpen}>
      <Animated.View
        aria-label={title}
        aria-modal
        role="dialog"
        style={[styles.page, { paddingTop: top, paddingBottom: bottom, transform: [{ translateY }] }]}
      >
        <View style={[styles.header, isCloseOnRight && styles.mirrored]}>
          <CloseButton onPress={onClose} />
          <Text size="large" fontWeight="600" numberOfLines={1} role="heading" style={styles.title}>
            {title}
          </Text>
          <View style={styles.end} />
        </View>
        {children}
      </Animated.View>
    </Overlay>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  header: { alignItems: 'center', flexDirection: 'row', height: 56 },
  mirrored: { flexDirection: 'row-reverse' },
  title: { flex: 1, textAlign: 'center' },
  end: { width: 48 },
}));
