import { useEffect } from 'react';
import { whenBack } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { storeUpdate } from '@/platform/storeUpdate';
import { isPostponed, isSet, RemoteConfigUtils } from '../forceUpdate/RemoteConfigUtils';

type Navigation = ScreenProps<'LandingScreen'>['navigation'];
type Offer = ScreenProps<'ForceUpdate'>['route']['params'];

/** Looks for a newer version each time that the home opens. Nothing waits for the answers, and a failed look is no matter. */
export function useUpdates(navigation: Navigation) {
  useEffect(() => {
    let home: Navigation | undefined = navigation;
    findUpdate().then(
      (update) => update && home && openForceUpdate(home, update),
      () => {},
    );
    return () => {
      home = undefined;
    };
  }, [navigation]);
}

async function findUpdate() {
  return (await getForceUpdate().catch(() => undefined)) ?? getStoreUpdate();
}

async function getForceUpdate(): Promise<Offer | undefined> {
  const record = await RemoteConfigUtils.shared().fetchForceUpdate();
  if (!record || !(isSet(record.regular_update) || isSet(record.force_update))) return undefined;
  // Without a readable flag the update counts as required.
  return { optional: Number.parseInt(String(record.force_update), 10) <= 0, version: record.latest_app_version_code };
}

async function getStoreUpdate(): Promise<Offer | undefined> {
  const version = await storeUpdate.find();
  return version && !(await isPostponed(version)) ? { optional: true, version } : undefined;
}

function openForceUpdate(navigation: Navigation, params: Offer) {
  const open = () => navigation.reset({ index: 0, routes: [{ name: 'ForceUpdate', params }] });
  if (!params.optional || navigation.isFocused()) return open();
  // What the user is doing on another screen is worth more than an offer.
  whenBack(navigation, open);
}
