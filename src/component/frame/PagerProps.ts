import { isValidElement, type ReactNode } from 'react';

export interface PagerProps {
  pages: ReactNode[];
  /** The page on view. Its owner changes it, also after a swipe. */
  page: number;
  /** The user has swiped to another page. Without it the pages can't be swiped, and each is drawn when it is first on view. */
  onPage?(page: number): void;
}

/** A page with a key of its own keeps its state when one before it leaves. */
export const pageKey = (content: ReactNode, place: string) => (isValidElement(content) && content.key ? `page ${content.key}` : place);
