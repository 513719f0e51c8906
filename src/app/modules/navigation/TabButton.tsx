import type { ReactNode } from 'react';
import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { Text } from '@/shared/ui/Text';

import { ScaleTouchable } from './ScaleTouchable';

type Props = {
  label: string;
  /** What screen readers say besides the label. */
  hint?: string;
  isFocused: boolean;
  onPress: () => void;
  /** The icon. */
  children: ReactNode;
};

export function TabButton({ label, hint, isFocused, onPress, children }: Props) {
  const styles = useStyles();
  return (
    <ScaleTouchable
      aria-label={hint ? `${label}, ${hint}` : label}
      aria-selected={isFocused}
      onPress={onPress}
      role="tab"
      style={styles.button}
    >
      <View style={styles.icon}>{children}</View>
      <Text fontSize={11} fontWeight={isFocused ? '700' : '400'} numberOfLines={1} textAlign="center">
        {label}
      </Text>
    </ScaleTouchable>
  );
}

const useStyles = themed(() => ({
  button: { flex: 1, justifyContent: 'flex-start', paddingTop: 6 },
  icon: { alignSelf: 'center', height: 38, justifyContent: 'center', marginBottom: 2 },
}));
