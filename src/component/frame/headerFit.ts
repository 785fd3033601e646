import type { IconName } from '@/component/picture/Icon';
import { HEAVY, textWidth, wordWidth } from '@/component/text/textWidth';
import { strings, type TextKey } from '@/core/localisation/strings';
import { dimension, fontSizes } from '@/core/theme/ThemeConstants';

/** What stands for a button's word where the title bar has no room for it. */
const icons: { [Word in TextKey]?: IconName } = {
  save: 'save',
  delete: 'delete',
  Done: 'done',
  done: 'done',
  skip: 'skip-next',
  jc_start: 'play-arrow',
  jc_resume: 'play-arrow',
  jc_complete: 'done-all',
};

export function iconOf(word: string): IconName | undefined {
  const key = (Object.keys(icons) as (keyof typeof icons)[]).find((name) => strings(name as 'save') === word);
  return key && icons[key];
}

interface Bar {
  title?: string | null;
  /** The words of the outer and of the inner button. */
  outer?: string;
  inner?: string;
  /** How many buttons have an icon. */
  iconCount: number;
  width: number;
  fontScale: number;
}

const BUTTON = 44;

/** How the buttons of a title bar are drawn, so that neither their words nor one of the title are cut: smaller, then the inner one as an icon, then both. */
export function fitOf({ title, outer = '', inner = '', iconCount, width, fontScale }: Bar) {
  const letters = (size: number) => size * HEAVY * fontScale;
  const rest = (1 + iconCount) * BUTTON + 4 * dimension.horizontalSmall + Math.max(wordWidth(title ?? '', letters(fontSizes.regular)), 56);
  const usual = (word: string) => word && textWidth(word, letters(fontSizes.medium)) + 2 * dimension.verticalLarge + dimension.horizontalSmall;
  const small = (word: string) => word && textWidth(word, letters(fontSizes.small)) + 24;
  const fits = (...buttons: (number | '')[]) => !width || buttons.reduce<number>((sum, button) => sum + (button || 0), rest) <= width;
  return {
    compact: !fits(usual(outer), usual(inner)),
    innerIcon: fits(small(outer), small(inner)) ? undefined : iconOf(inner),
    outerIcon: fits(small(outer), inner && BUTTON) ? undefined : iconOf(outer),
  };
}
