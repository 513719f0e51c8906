import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Guarded } from '@/shared/errors/Guarded';
import { CloseButton } from '@/shared/navigation/CloseButton';
import { themed } from '@/shared/theme/Theme';
import { Overlay } from '@/shared/ui/Overlay';
import { OpenedView } from '@/shared/ui/reader/OpenedView';
import { Text } from '@/shared/ui/Text';
import { usePresence } from '@/shared/ui/usePresence';

type Props = {
  isOpen: boolean;
  onClose: () => void;
  title?: string;
  /** For screen readers, where it has no title. */
  label?: string;
  isCloseOnRight?: boolean;
  /** The back button does nothing: in a form it would lose what was typed. */
  staysOnBack?: boolean;
  children?: ReactNode;
};

/** A page over everything. */
export function FullScreenModal({
  isOpen,
  onClose,
  title,
  label = title,
  isCloseOnRight = false,
  staysOnBack = false,
  children,
}: Props) {
  const styles = useStyles();
  const { height } = useWindowDimensions();
  const { isPresent, progress } = usePresence(isOpen);
  if (!isPresent) return null;

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <Overlay isLeaving={!isOpen} onBack={staysOnBack ? undefined : onClose}>
      <OpenedView aria-label={label} style={[styles.page, { transform: [{ translateY }] }]}>
        <Inset side="top" />
        <View style={[styles.header, isCloseOnRight && styles.mirrored]}>
          <CloseButton onPress={onClose} />
          {title ? (
            <Text size="large" fontWeight="600" numberOfLines={1} role="heading" style={styles.title}>
              {title}
            </Text>
          ) : null}
          <View style={styles.end} />
        </View>
        <Guarded>{children}</Guarded>
        <Inset side="bottom" />
      </OpenedView>
    </Overlay>
  );
}

/** Room for the phone's own bars. Measured here, as the page that opens the modal may end above a tab bar. */
const Inset = ({ side }: { side: 'top' | 'bottom' }) => <View style={{ height: useSafeAreaInsets()[side] }} />;

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  header: { alignItems: 'center', flexDirection: 'row', height: 56, justifyContent: 'space-between' },
  mirrored: { flexDirection: 'row-reverse' },
  title: { flex: 1, textAlign: 'center' },
  end: { width: 48 },
}));
