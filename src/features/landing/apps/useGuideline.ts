/*
 * Works out which card's explanation to show next. The presenter's answer decides whether one is
 * due, and the drawn cards set the order. Progress stays in component state and is stored only on
 * dismissal or after the last step.
 */
import { useEffect, useState } from 'react';
import type { TextKey } from '@/core/localisation/strings';
import { PreferenceKeys } from '@/core/session/storedSession';
import { preferences } from '@/platform/preferences';
import type { CardName } from './AppsGrid';
import type { AppsPresenter } from './AppsPresenter';

const sentences: Partial<Record<CardName, TextKey>> = { books: 'guideline_books', people: 'guideline_people', organisation: 'guideline_organisation' };

export interface GuidelineStep {
  card: CardName;
  text: TextKey;
  isLast: boolean;
  next(): void;
  dismiss(): void;
}

/** Tells what the cards are for, one after the other, until the user has been through it or put it away: once per installation. */
export function useGuideline(presenter: Pick<AppsPresenter, 'shouldShowGuideline'>, drawn: CardName[]): GuidelineStep | undefined {
  const [isDue, setDue] = useState(false);
  const [explained, setExplained] = useState<CardName[]>([]);
  useEffect(() => {
    // A failed read leaves isDue false, so nothing is shown.
    presenter.shouldShowGuideline().then(
      (shown) => setDue(!shown),
      () => {},
    );
  }, [presenter]);

  // With books and people drawn, the first pass yields both, so next marks books as explained; the
  // second yields people alone, so next becomes dismiss.
  const [card, following] = drawn.filter((name) => sentences[name] && !explained.includes(name));
  const text = card && sentences[card];
  if (!isDue || !text) return undefined;
  const dismiss = () => {
    setDue(false);
    preferences.set(PreferenceKeys.GUIDELINE_SHOWN, 'true').catch(() => {});
  };
  return { card, text, isLast: !following, next: following ? () => setExplained([...explained, card]) : dismiss, dismiss };
}
