// Exports what each system runs: JavaScript for browsers into dist/, bytecode for phones into dist-phones/. With "phones": only that.
import './install.mjs';
import { exportForBrowser } from './browserBuild.mjs';
import { exportApp } from './run.mjs';

const forBrowsers = process.argv[2] !== 'phones';
const status = (forBrowsers && (await exportForBrowser({ forStandIn: false }))) || (await exportApp('dist-phones', ['android', 'ios']));
process.exit(status);
