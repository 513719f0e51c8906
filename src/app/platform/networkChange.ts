import { addEventListener, configure } from '@react-native-community/netinfo';

// Its own requests are left out: the ones that it has begun go on when it is set up anew. See connectivity.ts.
configure({ reachabilityShouldRun: () => false, useNativeReachability: false });

/** Calls at once, and whenever the phone finds, loses or changes its network. */
export function onNetworkChange(listener: () => void): () => void {
  let last: string | undefined;
  // Strength and speed are reported, too.
  return addEventListener(({ type, isConnected }) => {
    const network = `${type} ${isConnected}`;
    if (network === last) return;
    last = network;
    listener();
  });
}
