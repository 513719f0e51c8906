import { Linking } from 'react-native';

/** The link that launched the app, if one did. */
export const initialLink = () => Linking.getInitialURL();
