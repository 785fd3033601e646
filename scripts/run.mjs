import { spawn } from 'node:child_process';
import { resolve } from 'node:path';

/** Runs one of the project's own tools; answers its exit status. */
export function run(tool, options = [], environment = {}, folder = '.') {
  const started = spawn(process.execPath, [resolve('node_modules', tool), ...options], {
    stdio: 'inherit',
    cwd: folder,
    env: { ...process.env, ...environment },
  });
  return new Promise((answer) => started.on('exit', (status) => answer(status ?? 1)));
}

/** Writes an app for these systems into a folder of it. */
export function exportApp(output, systems, app = '.') {
  const wanted = systems.flatMap((system) => ['--platform', system]);
  const forBrowser = systems.includes('web') ? { FOR_BROWSER: '1' } : {};
  return run('expo/bin/cli', ['export', '--output-dir', output, ...wanted], { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...forBrowser }, app);
}
