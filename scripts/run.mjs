import { spawn } from 'node:child_process';
import { resolve } from 'node:path';

/** Runs a tool among the packages, or a script ("./…"); answers its exit status. What a quiet one prints is shown only when it fails. */
export function run(tool, options = [], environment = {}, { folder = '.', quiet = false } = {}) {
  const started = spawn(process.execPath, [resolve(tool.startsWith('./') ? '.' : 'node_modules', tool), ...options], {
    stdio: quiet ? 'pipe' : 'inherit',
    cwd: folder,
    env: { ...process.env, ...environment },
  });
  const printed = [];
  for (const stream of [started.stdout, started.stderr]) stream?.on('data', (text) => printed.push(text));
  return new Promise((answer) =>
    started.on('close', (status) => {
      if (status !== 0) process.stderr.write(Buffer.concat(printed));
      answer(status ?? 1);
    }),
  );
}

/** Writes an app for these systems into a folder of it. */
export function exportApp(output, systems, app = '.', { quiet = false } = {}) {
  const wanted = systems.flatMap((system) => ['--platform', system]);
  const environment = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...(systems.includes('web') && { FOR_BROWSER: '1' }) };
  return run('expo/bin/cli', ['export', '--output-dir', output, ...wanted], environment, { folder: app, quiet });
}
