import { PreferenceKeys } from '@/core/session/storedSession';
import { device } from '@/platform/device';
import { preferences } from '@/platform/preferences';
import { remoteConfiguration } from '@/platform/remoteConfiguration';
import { compareVersions } from './versions';

/** The newest published version, and whether the maintainers require it or only recommend it. */
export interface ForceUpdateRecord {
  latest_app_version_code?: number | string;
  force_update?: number | string;
  regular_update?: number | string;
}

/** Whether a flag of the record, a number or its text, is set. */
export const isSet = (flag?: number | string) => Number.parseInt(String(flag), 10) > 0;

/** Whether the user has put this version off. */
export async function isPostponed(version?: number | string) {
  const postponed = await preferences.get(PreferenceKeys.KEY_LAST_UPDATE_DIALOG_VERSION);
  return !!postponed && compareVersions(version, postponed) === 0;
}

/** What the maintainers can say to every running app without publishing a new one. */
export class RemoteConfigUtils {
  private static instance?: RemoteConfigUtils;

  static shared(): RemoteConfigUtils {
    RemoteConfigUtils.instance ??= new RemoteConfigUtils();
    return RemoteConfigUtils.instance;
  }

  configure() {
    remoteConfiguration.fetch().catch(() => {});
  }

  /** The published version that the user is to be asked about, if there is one. Fails when that can't be found out. */
  async fetchForceUpdate(): Promise<ForceUpdateRecord | undefined> {
    await remoteConfiguration.fetch();
    const text = await remoteConfiguration.text('force_update');
    if (!text) return undefined;
    const record: ForceUpdateRecord = JSON.parse(text);
    const latest = record.latest_app_version_code;
    const isNewer = compareVersions(latest, device.system === 'android' ? device.buildNumber : device.version) > 0;
    return isNewer && (isSet(record.force_update) || !(await isPostponed(latest))) ? record : undefined;
  }
}
