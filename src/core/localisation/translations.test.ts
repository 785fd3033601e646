/*
 * Loads each translation table and compares it with the English one, collecting the faults of a
 * table so that one failure lists them together. A key may be missing, because English stands in
 * for it.
 */
import { expect, test } from 'vitest';
import { english } from './en';
import { translations } from './translations';

/**
 * Sorted and without repeats, so a translation may reorder or repeat its holes. '{b} of {a}, {b}'
 * gives '{a},{b}', and a stray brace counts as a hole of its own.
 */
const holesOf = (text: string) => String([...new Set(text.match(/\{[^{}]*\}|[{}]/g))].sort());

test.each(Object.entries(translations))('the table of "%s" has nothing that breaks a screen', async (_, load) => {
  const originals: Record<string, string> = english;
  const table: Record<string, string | undefined> = await load();
  const faultOf = (key: string) => {
    const [original, text] = [originals[key], table[key]];
    if (original === undefined) return 'is unknown';
    if (text === undefined) return undefined;
    if (!text.trim()) return 'is empty';
    if (holesOf(text) !== holesOf(original)) return `has the holes "${holesOf(text)}" for "${holesOf(original)}"`;
    return undefined;
  };
  // Joins the keys of both sides, so that a key found only in the translation is seen and reported
  // as unknown.
  const keys = Object.keys({ ...originals, ...table });
  expect(keys.filter(faultOf).map((key) => `${key} ${faultOf(key)}`)).toEqual([]);
});
