/*
 * Checks which published version fetchForceUpdate() asks about, from the running version, the
 * record and the version put off earlier. Each row changes the shared device and the simulated
 * configuration, which are restored after it.
 */
import { afterEach, expect, test } from 'vitest';
import { device } from '@/platform/device';
import { preferences } from '@/platform/preferences';
import { RemoteConfigUtils } from './RemoteConfigUtils';

/**
 * A copy, because the tests overwrite the device object in place.
 */
const phone = { ...device };
afterEach(() => {
  Object.assign(device, phone);
  delete window.simulatedDevice;
});

/**
 * Android is compared by build number, here 105, and iOS by version, here 1.10.0.
 */
const android = { system: 'android', version: '2.0.0', buildNumber: '105' };
const ios = { system: 'ios', version: '1.10.0', buildNumber: '105' };
const offered = { regular_update: 1, force_update: 0 };
const required = { force_update: 1 };

// The columns are the running device, the record, the version put off and whether the user is
// asked. 1.9.1 is older than 1.10.0 because 9 is less than 10, and 1.11 equals 1.11.0 because a
// missing part counts as 0.
test.each([
  ['a newer build', android, { latest_app_version_code: '106', ...offered }, undefined, true],
  ['the running build', android, { latest_app_version_code: 105, ...required }, undefined, false],
  ['a build that was put off', android, { latest_app_version_code: 106, ...offered }, '106', false],
  ['a required build that was put off', android, { latest_app_version_code: 106, ...required }, '106', true],
  ['2.0.0 after 1.10.0', ios, { latest_app_version_code: '2.0.0', ...offered }, undefined, true],
  ['1.9.1 before 1.10.0', ios, { latest_app_version_code: '1.9.1', ...required }, undefined, false],
  ['1.12.0 after 1.11.0 was put off', ios, { latest_app_version_code: '1.12.0', ...offered }, '1.11.0', true],
  ['1.11 after 1.11.0 was put off', ios, { latest_app_version_code: '1.11', ...offered }, '1.11.0', false],
])('%s', async (_, running, record, postponed, asks) => {
  Object.assign(device, running);
  window.simulatedDevice = { remoteConfiguration: { force_update: JSON.stringify(record) } };
  if (postponed) await preferences.set('last_update_dialog_version', postponed);
  expect(await RemoteConfigUtils.shared().fetchForceUpdate()).toEqual(asks ? record : undefined);
});
