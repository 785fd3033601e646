import { withOwnPoint } from '@/core/format/withOwnPoint';
import { namePlainButton } from '@/platform/alertGate';
import { preferences } from '@/platform/preferences';
import { loadSharedCode } from '@/platform/sharedCode';
import type { english } from './en';
import { englishAtStart } from './englishAtStart';
import { translations } from './translations';

type Texts = typeof english;
type Holes<Text> = Text extends `${string}{${infer Hole}}${infer Rest}` ? Hole | Holes<Rest> : never;
type Values<Text> = [Holes<Text>] extends [never] ? [] : [values: Record<Holes<Text>, string | number>];

/** A text that needs nothing filled in, so its key can stand in tables of labels and be looked up later. */
export type TextKey = { [Key in keyof Texts]: [Holes<Texts[Key]>] extends [never] ? Key : never }[keyof Texts];

export type Translation = { [Key in keyof Texts]?: string };

const base = 'en';
const loaded: Record<string, Translation> = { [base]: englishAtStart };
let current = base;
/** The texts of the user's language that had values, each as it was last written. */
const filledIn: Record<string, string> = {};

/**
 * The text in the user's language, or in English where that language lacks it: `strings('overdue_days_value', { days: 3 })`.
 * A number is written with the organisation's decimal point.
 */
export function strings<Key extends keyof Texts>(key: Key, ...[values]: Values<Texts[Key]>): string {
  const own = loaded[current]?.[key];
  const text = own ?? loaded[base]?.[key] ?? key;
  if (!values) return text;
  const written = (value: string | number) => (typeof value === 'number' ? withOwnPoint(value) : value);
  const filled = text.replace(/\{(\w+)\}/g, (hole, name) => written((values as Record<string, string | number>)[name] ?? hole));
  if (own) filledIn[key] = filled;
  return filled;
}

/** Whether the app has written this in that language itself, or at least a paragraph of it, so that it needs no translation. */
export function isOwnText(text: string, language: string): boolean {
  const own = language === current ? [...Object.values(loaded[current] ?? {}), ...Object.values(filledIn)] : [];
  return [text, ...text.split('\n\n')].some((part) => own.includes(part));
}

namePlainButton(() => strings('ok'));

/** A browser starts with the few texts of `en/start`. No screen is loaded before this has ended. */
export async function loadEnglish(): Promise<void> {
  await loadSharedCode();
  loaded[base] = (await import('./en')).english;
}

/** Makes this the language of all texts looked up from now on. Until its table is there (the promise ends, and never fails) they are in English. */
export async function setLocal(code: string): Promise<void> {
  current = code;
  const load = translations[code];
  if (!load || loaded[code]) return;
  try {
    await loadSharedCode();
    loaded[code] = await load();
  } catch {
    // a browser that could not fetch the table goes on in English, and asks again next time
  }
}

export function getLocale(): string {
  return current;
}

/** How many lines a title or label gets that is made for one line of English: translations run half again as long. */
export const labelLines = () => (current.startsWith(base) ? 1 : 2);

/** The language that the user chose, which may not be in force yet. */
export function getCurrentAppLanguageCode(callback: (code: string) => void): void {
  preferences.get('languageCode').then(
    (code) => callback(code || base),
    () => callback(base),
  );
}
