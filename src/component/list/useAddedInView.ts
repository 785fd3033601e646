import { type RefObject, useEffect } from 'react';

/** Scrolls to the end of a page, where the user has `added` something, and again once more of it is `drawn`. */
export function useAddedInView(page: RefObject<{ scrollToEnd(options: { animated: boolean }): void } | null>, added = 0, drawn = 0) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is drawn later is further down
  useEffect(() => {
    if (!added) return;
    const timer = setTimeout(() => page.current?.scrollToEnd({ animated: true }), 100);
    return () => clearTimeout(timer);
  }, [page, added, drawn]);
}
