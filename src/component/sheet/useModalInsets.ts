import { useContext } from 'react';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';

const noInsets = { top: 0, right: 0, bottom: 0, left: 0 };

/** What a modal layer keeps free at its edges: it also covers the status bar, below which Android's app starts. */
export function useModalInsets() {
  const insets = useContext(SafeAreaInsetsContext) ?? noInsets;
  const start = useContext(SafeAreaFrameContext)?.y ?? 0;
  return { ...insets, top: start + insets.top };
}
