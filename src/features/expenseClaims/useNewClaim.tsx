/*
 * Gives a screen what it needs to start a new claim: a sheet to render, an offer that opens it,
 * and a scan that goes past it. Once a form reports a saving, a timer calls the screen's reload,
 * whereas the RefreshClaims event calls it without delay. The screen must render the sheet itself,
 * or offer shows nothing.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { on } from '@/core/events';
import { checkForCameraPermission } from '@/core/files/devicePermissions';
import { strings } from '@/core/localisation/strings';
import { useLatest } from '@/core/screen/useLatest';
import { DashboardActionType, type ManualEntryData } from './data/claims';

/** A claim's pictures get this long to arrive before the figures are asked for again. */
const reloadDelay = { withPictures: 4000, without: 100 };

/** The two ways to a new claim, and the reload that follows its saving. */
export function useNewClaim(isAdmin: boolean, reload: () => void) {
  const navigation = useNavigation();
  const [isOffered, setOffered] = useState(false);
  // Timers and the event listener outlive the render that made them, so they fetch the current
  // reload only when they fire.
  const latestReload = useLatest(reload);
  // Each saving adds a timer and leaves earlier ones running, so two savings bring two reloads.
  // Unmounting clears them all.
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);
  useEffect(() => () => timers.current.forEach(clearTimeout), []);
  useEffect(() => on('RefreshClaims', () => latestReload()()).remove, [latestReload]);

  function submitted(draft?: ManualEntryData) {
    // A draft means that pictures are still on their way, so the reload waits 4000 ms instead of
    // 100.
    timers.current.push(setTimeout(() => latestReload()(), draft ? reloadDelay.withPictures : reloadDelay.without));
  }

  const scan = () => checkForCameraPermission(() => navigation.navigate('MultipleClaimsScannerScreen', { isAdmin, submitted }));

  const sheet = (
    <BottomActionView
      visibility={isOffered}
      title={strings('Create new claim')}
      dataSource={[
        { name: strings('Manual Entry'), icon: 'edit' as const, action: DashboardActionType.MANUAL_ENTRY },
        { name: strings('Scan Receipt'), icon: 'photo-camera' as const, action: DashboardActionType.SCAN_RECEIPT },
      ]}
      onItemClicked={({ action }) => {
        // Closed before leaving, so the sheet isn't still open when the user comes back.
        setOffered(false);
        if (action === DashboardActionType.SCAN_RECEIPT) void scan();
        else navigation.navigate('MultipleManualEntryScreen', { isAdmin, claimData: null, submitted });
      }}
      onPickerClosed={() => setOffered(false)}
    />
  );

  return { sheet, scan, offer: () => setOffered(true) };
}
