/*
 * Runs Expo's command in a process of its own and checks what a native build would get from it:
 * that it stops without its addresses, and what the iPhone's settings contain.
 */
import { spawnSync } from 'node:child_process';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';

/** The project's command with its own environment alone, as Gradle and Xcode run it. */
function expo(...options: string[]) {
  // Addresses set in the shell that runs the tests are taken out, and `EXPO_NO_DOTENV` keeps the
  // command from reading them back from an env file.
  const inherited = Object.entries(process.env).filter(([name]) => !name.startsWith('EXPO_PUBLIC_'));
  const env = { ...Object.fromEntries(inherited), NODE_ENV: 'production' as const, EXPO_OFFLINE: '1', EXPO_NO_DOTENV: '1' };
  return spawnSync(process.execPath, ['node_modules/expo/bin/cli', ...options], { env, encoding: 'utf8' });
}

test("a phone's build without addresses stops, and names the setting", () => {
  // As Gradle asks for the app's code.
  const { status, stderr } = expo('export:embed', '--platform', 'android', '--dev', 'false', '--bundle-output', join(tmpdir(), 'unwanted.bundle'));
  expect(stderr).toContain('Set EXPO_PUBLIC_SUITE_URL');
  expect(status).toBe(1);
});

const nativeConfig = () => JSON.parse(expo('config', '--type', 'introspect', '--json').stdout);

test('no phone mirrors the screens, whatever its language: none of those on offer is written from right to left', () => {
  expect(nativeConfig().ios.infoPlist.ExpoLocalization_supportsRTL).toBe(false);
});

test('an iPhone has a text for each thing that the app or its share sheet asks for: iOS ends an app that lacks one', () => {
  const { ios } = nativeConfig();
  // `NSCameraUsageDescription` gives `Camera`; other keys give undefined and are filtered out. The
  // lists must be equal, so a text too many fails as well.
  const asked = Object.keys(ios.infoPlist).map((key) => /^NS(.+)UsageDescription$/.exec(key)?.[1]);
  expect(asked.filter(Boolean).sort()).toEqual(['BluetoothAlways', 'Camera', 'Contacts', 'FaceID', 'LocationWhenInUse', 'PhotoLibrary', 'PhotoLibraryAdd']);
});
