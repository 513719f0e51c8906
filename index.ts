import { registerRootComponent } from 'expo';

import './src/app/platform/polyfills';

import { AppProvider } from './src/app/AppProvider';

registerRootComponent(AppProvider);
