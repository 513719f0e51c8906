import { Platform, type ViewProps } from 'react-native';

/** Of the view around tabs. An iPhone then reads each of them as one. */
export const tabList: ViewProps = Platform.OS === 'ios' ? { accessibilityRole: 'tabbar' } : { role: 'tablist' };
