import { requireNativeModule } from 'expo';

/** Removes what the pages of `WebPage` have kept on the phone: who is signed in to them, for instance. */
export const clearWebData = async (): Promise<void> => requireNativeModule('WebData').clear();
