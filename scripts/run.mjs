import { spawn } from 'node:child_process';

/** Runs one of the project's own tools; answers its exit status. */
export function run(tool, options = [], environment = {}) {
  const started = spawn(process.execPath, [`node_modules/${tool}`, ...options], { stdio: 'inherit', env: { ...process.env, ...environment } });
  return new Promise((answer) => started.on('exit', (status) => answer(status ?? 1)));
}

/** Writes the app for these systems into a folder. */
export function exportApp(folder, systems, environment = {}) {
  const wanted = systems.flatMap((system) => ['--platform', system]);
  return run('expo/bin/cli', ['export', '--output-dir', folder, ...wanted], { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...environment });
}
