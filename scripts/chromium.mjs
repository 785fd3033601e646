// The browser for tests and measurements: one that the machine has, else the one among the packages. Nothing is downloaded.
import { execFileSync } from 'node:child_process';
import { accessSync, constants, existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';
import { brotliDecompressSync } from 'node:zlib';

const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'microsoft-edge',
  'chrome.exe',
  'msedge.exe',
];
const onWindows = ['Google/Chrome/Application/chrome.exe', 'Microsoft/Edge/Application/msedge.exe'];
const elsewhere = [
  ...['Google Chrome', 'Chromium', 'Microsoft Edge'].map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`),
  ...['ProgramFiles', 'ProgramFiles(x86)', 'LOCALAPPDATA'].flatMap((name) => (process.env[name] ? onWindows.map((file) => join(process.env[name], file)) : [])),
];

const runs = (file) => {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
};

/** Ends the script where there is none. */
export function chromiumPath() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const candidates = [process.env.CHROMIUM_PATH, ...names.flatMap((name) => folders.map((folder) => join(folder, name))), ...elsewhere];
  const found = candidates.find((file) => file && runs(file));
  if (found) return found;
  if (process.platform === 'linux' && process.arch === 'x64') return ownChromium();
  console.error('The browser tests need Chrome, Chromium or Edge: install one, or set CHROMIUM_PATH to it.');
  process.exit(1);
}

/**
 * Its own font, Open Sans, lacks ₹, ₱ and ₽. Only these are drawn with the second one, which makes no line higher. It has
 * another name here, since pages ask for Roboto first.
 */
const fontsConfig = `<fontconfig>
  <dir prefix="relative">fonts</dir>
  <dir prefix="relative">../../@expo-google-fonts/roboto/400Regular</dir>
  <dir prefix="relative">../../@expo-google-fonts/roboto/700Bold</dir>
  <match target="scan"><test name="family"><string>Roboto</string></test><edit name="family" mode="assign"><string>Signs</string></edit></match>
  <match><edit name="family" mode="append_last"><string>Open Sans</string></edit></match>
  <cachedir prefix="xdg">fontconfig</cachedir>
</fontconfig>`;

/** The package unpacks its libraries and fonts only on AWS Lambda, so it is done here, once. */
function ownChromium() {
  const to = resolve('node_modules/.cache/chromium');
  const start = join(to, 'start');
  const fonts = join(to, 'fonts.conf');
  // A browser that another run starts may be reading it.
  const setFonts = () => (!existsSync(fonts) || readFileSync(fonts, 'utf8') !== fontsConfig) && writeFileSync(fonts, fontsConfig);
  if (runs(start)) {
    setFonts();
    return start;
  }
  mkdirSync(to, { recursive: true });
  const read = (name) => brotliDecompressSync(readFileSync(`node_modules/@sparticuz/chromium/bin/${name}.br`));
  for (const name of ['al2023', 'fonts', 'swiftshader']) execFileSync('tar', ['-x', '--no-same-owner', '-C', to], { input: read(`${name}.tar`) });
  writeFileSync(join(to, 'chromium'), read('chromium'), { mode: 0o755 });
  // The package brings settings of its own, for folders that only Lambda has.
  setFonts();
  // Written last: that it is there says that the rest is whole.
  writeFileSync(start, '#!/bin/sh\nhere=$(dirname "$0")\nLD_LIBRARY_PATH="$here/lib" FONTCONFIG_PATH="$here" exec "$here/chromium" "$@"\n', { mode: 0o755 });
  return start;
}
