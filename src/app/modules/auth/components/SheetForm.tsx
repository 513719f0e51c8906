import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

import { themed } from '@/shared/theme/Theme';

/** A form in the signed-out sheet. It scrolls where the keyboard leaves too little room. */
export function SheetForm({ children }: { children: ReactNode }) {
  const styles = useStyles();
  return (
    <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
      {children}
    </ScrollView>
  );
}

const useStyles = themed(() => ({ form: { gap: 16, padding: 16, paddingTop: 8 } }));
