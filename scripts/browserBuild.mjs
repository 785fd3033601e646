import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { takeDemoPasswords } from './demoPasswords.mjs';
import { exportApp } from './run.mjs';

const folders = ['src', 'assets', 'modules', 'public', 'scripts'];
const files = ['index.ts', 'app.config.ts', 'metro.config.js', 'package-lock.json', 'tsconfig.json'];
const stampFile = 'dist/.stamp';

function stampOfSources() {
  const stamp = createHash('sha1').update(JSON.stringify(Object.entries(process.env).filter(([name]) => /^(EXPO_PUBLIC|APP)_/.test(name))));
  const inFolders = folders.filter(existsSync).flatMap((folder) => readdirSync(folder, { recursive: true }).map((name) => join(folder, name)));
  for (const file of [...files, ...inFolders, ...readdirSync('.').filter((name) => name.startsWith('.env'))].sort()) {
    if (!/\.test\.|^public.vendor/.test(file) && statSync(file).isFile()) stamp.update(file).update(readFileSync(file));
  }
  return stamp.digest('hex');
}

/** What lazily loaded screens share would hold up the first frame. The app loads it after that (`platform/sharedCode`). Answers what is wrong. */
function deferSharedCode() {
  const page = readFileSync('dist/index.html', 'utf8');
  const [script, address] = page.match(/<script src="([^"]*\/__common-[^"]*)" defer><\/script>/) ?? [];
  if (!script) return 'The exported page names its shared script in another way now: see scripts/browserBuild.mjs.';
  const animated = [...page.matchAll(/<script src="([^"]+)"/g)].find(([, file]) => readFileSync(join('dist', file), 'utf8').includes('__workletHash'));
  if (animated) return `${animated[1]} loads at the start and holds reanimated, which only component/dragged may import.`;
  writeFileSync('dist/index.html', page.replace(script, '').replace('</head>', `<meta name="shared-code" content="${address}"></head>`));
}

/** Brings dist/ up to date, unless nothing that it is made of has changed. Answers an exit status. */
export async function exportForBrowser({ forStandIn = true } = {}) {
  if (forStandIn) await takeDemoPasswords();
  const stamp = stampOfSources();
  if (existsSync(stampFile) && readFileSync(stampFile, 'utf8') === stamp) return 0;
  const status = await exportApp('dist', ['web'], '.', { quiet: true });
  if (status !== 0) return status;
  const fault = deferSharedCode();
  if (fault) console.error(fault);
  else writeFileSync(stampFile, stamp);
  return fault ? 1 : 0;
}
