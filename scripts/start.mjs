// Starts the stand-in for the servers, with the app's development server behind it: one address for all.
import './install.mjs';
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { takeDemoPasswords } from './demoPasswords.mjs';

const port = Number(process.env.PORT ?? 8080);
const appPort = Number(process.env.APP_PORT ?? 8081);

// Tries each port by listening on it for a moment. The probe is closed before the answer, so that
// the real server can take the port; any error counts as taken.
for (const [name, wanted] of Object.entries({ PORT: port, APP_PORT: appPort })) {
  const free = await new Promise((answer) => {
    const probe = createServer().once('error', () => answer(false));
    probe.listen(wanted, () => probe.close(() => answer(true)));
  });
  if (!free) {
    console.error(`Port ${wanted} is taken. Choose another: ${name}=${wanted + 10} npm start`);
    process.exit(1);
  }
}

const { tsImport } = await import('tsx/esm/api');
const { startSuite } = await tsImport('../suite/suite.ts', import.meta.url);
const { introduce } = await tsImport('../suite/main.ts', import.meta.url);
const suite = await startSuite({ port, appServer: `http://localhost:${appPort}`, least: process.argv.includes('--least') });

// Must come before the spawn, which passes on `process.env`. That is spread last there, so a
// variable set by the user wins over these defaults.
await takeDemoPasswords();
const app = spawn(process.execPath, ['node_modules/expo/bin/cli', 'start', '--port', String(appPort)], {
  stdio: ['inherit', 'inherit', 'inherit'],
  env: { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', FOR_BROWSER: '1', EXPO_PUBLIC_SUITE_URL: suite.url, ...process.env },
});
// A signal goes to the development server first; this process ends when that one has exited, with
// 0 if a signal ended it.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => app.kill(signal));
app.on('exit', (code) => process.exit(code ?? 0));

introduce(suite);
