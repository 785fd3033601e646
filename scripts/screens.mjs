// Writes pictures of the tour's screens into screens/: of all, or of the features that are named.
import './install.mjs';
import { exportForBrowser } from './browserBuild.mjs';
import { chromiumPath } from './chromium.mjs';
import { run } from './run.mjs';

const browser = { CHROMIUM_PATH: chromiumPath() };
process.exit((await exportForBrowser()) || (await run('tsx/dist/cli.mjs', ['e2e/guide/screens.ts', ...process.argv.slice(2)], browser)));
