import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

let connected: boolean | undefined;

const follow = (state: NetworkState) => {
  // Android knows no name for some connections, such as one by cable, and then counts them as none.
  connected = state.isConnected || state.isInternetReachable;
};
const ask = () => void getNetworkStateAsync().then(follow, () => {});

addNetworkStateListener(follow);
ask();

/** False only when the device knows that it has no connection. */
export function isOnline() {
  // Changes can pass unnoticed while the app sleeps, so that "Try Again" would never get through.
  if (connected === false) ask();
  return connected !== false;
}
