import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

import { useTheme } from '@/shared/theme/Theme';

/** The header of a page whose content lies on cards has the page's own colour. */
export function useHeaderOnGround() {
  const navigation = useNavigation();
  const { ground } = useTheme().colors;
  useLayoutEffect(() => {
    navigation.setOptions({ headerStyle: { backgroundColor: ground } });
  }, [navigation, ground]);
}
