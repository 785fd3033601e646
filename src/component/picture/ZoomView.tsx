import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { loadedWhenOpened } from '@/core/navigation/loadedWhenOpened';

export interface ZoomViewHandle {
  /** Back to the content's own size and place. */
  reset(): void;
}

export interface ZoomViewProps {
  children: ReactNode;
  /** Of what is zoomed. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
  ref?: Ref<ZoomViewHandle>;
}

/** Fills its parent. Its content is pinched larger and moved about, in browsers zoomed by the wheel too, and can still be tapped. */
export const ZoomView = loadedWhenOpened<ZoomViewProps>(async () => ({ Body: (await import('@/component/dragged/dragged')).ZoomBody }));
