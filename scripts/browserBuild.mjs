import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { takeDemoPasswords } from './demoPasswords.mjs';
import { renewed } from './renewed.mjs';
import { exportApp } from './run.mjs';

/** What lazily loaded screens share would hold up the first frame. The app loads it after that (`platform/sharedCode`). Answers what is wrong. */
function deferSharedCode() {
  const page = readFileSync('dist/index.html', 'utf8');
  const [script, address] = page.match(/<script src="([^"]*\/__common-[^"]*)" defer><\/script>/) ?? [];
  if (!script) return 'The exported page names its shared script in another way now: see scripts/browserBuild.mjs.';
  const animated = [...page.matchAll(/<script src="([^"]+)"/g)].find(([, file]) => readFileSync(join('dist', file), 'utf8').includes('__workletHash'));
  if (animated) return `${animated[1]} loads at the start and holds reanimated, which only component/dragged may import.`;
  writeFileSync('dist/index.html', page.replace(script, '').replace('</head>', `<meta name="shared-code" content="${address}"></head>`));
}

/** Brings dist/ up to date. Answers an exit status. */
export async function exportForBrowser({ forStandIn = true } = {}) {
  if (forStandIn) await takeDemoPasswords();
  return renewed('dist', async () => {
    const status = await exportApp('dist', ['web'], '.', { quiet: true });
    const fault = status === 0 && deferSharedCode();
    if (fault) console.error(fault);
    return fault ? 1 : status;
  });
}
