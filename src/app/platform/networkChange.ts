import { addEventListener, configure } from '@react-native-community/netinfo';

// Without the library's own requests: they go on when it is configured anew. See connectivity.ts.
configure({ reachabilityShouldRun: () => false, useNativeReachability: false });

/** Calls at once, and whenever the phone finds, loses or changes its network. */
export function onNetworkChange(listener: () => void): () => void {
  let last: string | undefined;
  // It also reports changes of strength and speed.
  return addEventListener(({ type, isConnected }) => {
    const network = `${type} ${isConnected}`;
    if (network === last) return;
    last = network;
    listener();
  });
}
