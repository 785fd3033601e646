import { renewed } from './renewed.mjs';
import { run } from './run.mjs';

/** The address that the bundles are built with. It never changes, so that builds can use their cache; a relative address fails, as on a phone. */
export const builtFor = 'https://suite.test';

/** Whatever the environment holds, these are builds as phones get them, but for readable code. */
const inherited = Object.fromEntries(Object.keys(process.env).flatMap((name) => (/^(FOR_BROWSER|EXPO_PUBLIC_.*)$/.test(name) ? [[name, undefined]] : [])));
const environment = { ...inherited, NODE_ENV: 'production', EXPO_PUBLIC_SUITE_URL: builtFor, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', NAMED_MODULES: '1' };

/** Brings the bundle for played phones up to date, in `dist-played/<system>`. Answers an exit status. */
export function exportForPlayedPhone(system) {
  const folder = `dist-played/${system}`;
  const options = ['export', '--platform', system, '--no-bytecode', '--no-minify', '--output-dir', folder];
  return renewed(folder, () => run('expo/bin/cli', options, environment, { quiet: true }));
}
