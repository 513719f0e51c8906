import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';

import { Text } from './Text';

/** A small red mark with a number. */
export function Badge({ text }: { text: string }) {
  const styles = useStyles();
  return (
    <View style={styles.badge}>
      <Text color="white" fontSize={11} fontWeight="700">
        {text}
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  badge: {
    alignItems: 'center',
    backgroundColor: colors.red,
    borderRadius: radius.round,
    height: 20,
    justifyContent: 'center',
    minWidth: 20,
    paddingHorizontal: 5,
  },
}));
