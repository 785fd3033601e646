/*
 * Works out the WCAG contrast of pairs of theme colours and fails when one is below 4.5 to 1. The
 * tests filter for the faint pairs and expect none, so a failure names the pairs to mend.
 */
import { expect, test } from 'vitest';
import { textTones } from '@/component/text/AppText';
import { ApplicationTheme } from './ApplicationTheme';
import { colors } from './ThemeConstants';

/** How bright a colour looks, from 0 for black to 1 for white. */
function luminance(color: string) {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => {
    const part = Number.parseInt(color.slice(at, at + 2), 16) / 255;
    // Undoes the sRGB curve, so that the channels can be added up as light. For 0x76 the part is
    // 118 / 255, about 0.463, and becomes about 0.181.
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function contrast(one: string, other: string) {
  // Sorting makes the order of the arguments irrelevant. The 0.05 keeps black from dividing by
  // zero: white on black is 1.05 / 0.05 = 21.
  const [darker = 0, lighter = 0] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (lighter + 0.05) / (darker + 0.05);
}

const { Areas, hint, primary, textSecondary } = ApplicationTheme;

test('words can be read on what they stand on', () => {
  // Two known ratios come first, to prove the formula before the theme is judged by it.
  expect(contrast('#ffffff', '#000000')).toBeCloseTo(21);
  expect(contrast('#767676', '#ffffff')).toBeCloseTo(4.54, 2);
  const faint = Object.entries({
    'a placeholder': [hint, primary],
    'a placeholder in a search field on the panel': [hint, colors.background],
    'a second line': [textSecondary, primary],
    'a caption': [textTones.muted.color, primary],
    'a success': [textTones.success.color, primary],
    'a blue chip': [colors.chipBlueText, colors.chipBlue],
    'a red chip': [colors.chipRedText, colors.chipRed],
    'a yellow chip': [colors.chipYellowText, colors.chipYellow],
    'a green chip': [colors.chipGreenText, colors.chipGreen],
  } satisfies Record<string, [string, string]>).filter(([, [text, ground]]) => contrast(text, ground) < 4.5);
  expect(faint).toEqual([]);
});

test('a placeholder is paler than a value', () => {
  // Black on white is 21, so the hint has to stay below 10.5.
  expect(contrast(hint, primary)).toBeLessThan(contrast(ApplicationTheme.textPrimary, primary) / 2);
});

test('the picture of a tile stands out from its ground', () => {
  expect(Object.entries(Areas).filter(([, { color, backgroundColor }]) => contrast(color, backgroundColor) < 4.5)).toEqual([]);
});
