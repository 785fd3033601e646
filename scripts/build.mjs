// Exports what each system runs: JavaScript for browsers into dist/, bytecode for phones into dist-phones/.
import './install.mjs';
import { exportForBrowser } from './browserBuild.mjs';
import { exportApp } from './run.mjs';

const status = (await exportForBrowser({ forStandIn: false })) || (await exportApp('dist-phones', ['android', 'ios']));
process.exit(status);
