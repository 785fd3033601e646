import { spawnSync } from 'node:child_process';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';

test("a phone's build without addresses stops, and names the setting", () => {
  const inherited = Object.entries(process.env).filter(([name]) => !name.startsWith('EXPO_PUBLIC_'));
  const env = { ...Object.fromEntries(inherited), NODE_ENV: 'production' as const, EXPO_OFFLINE: '1', EXPO_NO_DOTENV: '1' };
  // As Gradle asks for the app's code.
  const options = ['export:embed', '--platform', 'android', '--dev', 'false', '--bundle-output', join(tmpdir(), 'unwanted.bundle')];
  const { status, stderr } = spawnSync(process.execPath, ['node_modules/expo/bin/cli', ...options], { env, encoding: 'utf8' });
  expect(stderr).toContain('Set EXPO_PUBLIC_SUITE_URL');
  expect(status).toBe(1);
});
