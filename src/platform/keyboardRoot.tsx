import { type ComponentType, type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import type { KeyboardAnimationContext } from 'react-native-keyboard-controller';

interface Following {
  Follower?: ComponentType;
  keyboard?: KeyboardAnimationContext;
}

let following: Following = {};
const watchers = new Set<() => void>();

function watch(watcher: () => void) {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

export function changeFollowing(change: Following) {
  following = { ...following, ...change };
  for (const watcher of watchers) watcher();
}

export const useFollowing = () => useSyncExternalStore(watch, () => following);

/**
 * Follows the keyboard for the whole app, sheets included. The root mounts it once, behind everything.
 * It stays empty until the first screen is there: the library is large, and nobody types before that.
 */
export function KeyboardRoot(): ReactNode {
  const { Follower } = useFollowing();
  // As large as the window, since the library notices by it that a phone is turned.
  return <View style={StyleSheet.absoluteFill}>{Follower && <Follower />}</View>;
}

/** Called when the first screen has been opened. */
export function followKeyboard() {
  requestIdleCallback(async () => {
    const { KeyboardFollower } = await import('./keyboard');
    changeFollowing({ Follower: KeyboardFollower });
  });
}
