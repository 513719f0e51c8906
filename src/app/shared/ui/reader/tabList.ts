import { Platform, type ViewProps } from 'react-native';

/** For the view around tabs. With it iPhones read each of them as a tab. */
export const tabList: ViewProps = Platform.OS === 'ios' ? { accessibilityRole: 'tabbar' } : { role: 'tablist' };
