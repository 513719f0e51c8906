import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Backdrop } from '@/shared/ui/Backdrop';
import { Overlay } from '@/shared/ui/Overlay';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { OpenedView } from '@/shared/ui/reader/OpenedView';
import { Text } from '@/shared/ui/Text';

type Props = {
  isOpen: boolean;
  title?: string;
  children?: ReactNode;
  /** A press beside the panel, the back button or Escape. Without it only the dialog's own buttons close it. */
  onCancel?: () => void;
};

/** A panel in the middle of the screen, above everything. */
export function Dialog({ isOpen, title, children, onCancel }: Props) {
  const styles = useStyles();
  if (!isOpen) return null;
  return (
    <Overlay isOnTop onBack={onCancel}>
      <PLKeyboardAvoidingView style={styles.page}>
        <Backdrop color="rgba(0, 0, 0, 0.5)" onPress={onCancel} />
        <OpenedView aria-label={title} role="alertdialog" style={styles.panel}>
          {title ? (
            <Text size="large" fontWeight="700" role="heading" textAlign="center">
              {title}
            </Text>
          ) : null}
          <ScrollView
            alwaysBounceVertical={false}
            contentContainerStyle={styles.content}
            keyboardShouldPersistTaps="handled"
          >
            {children}
          </ScrollView>
        </OpenedView>
      </PLKeyboardAvoidingView>
    </Overlay>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { alignItems: 'center', flex: 1, justifyContent: 'center', padding: 24 },
  panel: {
    backgroundColor: colors.card,
    borderRadius: radius.card,
    gap: 12,
    maxHeight: '100%',
    maxWidth: 340,
    padding: 20,
    width: '100%',
  },
  // Room for the focus ring of its buttons.
  content: { gap: 20, padding: 3 },
}));
