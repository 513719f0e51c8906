import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

type HandleScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

const handlers = new Map<string, HandleScroll>();

/** A stack registers under its route name what its pages call as they scroll. */
export function setScreenHandleHeaderScroll(name: string, handler: HandleScroll) {
  handlers.set(name, handler);
}

export const getScreenHandleHeaderScroll = (name: string) => handlers.get(name);
