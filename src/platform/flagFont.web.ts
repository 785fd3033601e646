/** The fonts of many desktops have no flags, so the browser build brings some. They are fetched when the first flag is drawn. */
export const flagFont: string | undefined = 'Country Flags';

const face = document.createElement('style');
face.textContent = `@font-face { font-family: '${flagFont}'; src: url('/fonts/country-flags.woff2') format('woff2'); unicode-range: U+1F1E6-1F1FF; }`;
document.head.append(face);
