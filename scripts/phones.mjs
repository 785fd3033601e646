// Walks the tour's lines through the phones' bundles, on a played native half: all lines, or those of the features that are named.
import './install.mjs';
import { exportForPlayedPhone } from './phoneBundle.mjs';
import { run } from './run.mjs';

const system = process.argv.join(' ').match(/--system[= ](\w+)/)?.[1];
for (const wanted of system ? [system] : ['android', 'ios']) if (await exportForPlayedPhone(wanted)) process.exit(1);
process.exit(await run('tsx/dist/cli.mjs', ['e2e/phone/phones.ts', ...process.argv.slice(2)]));
