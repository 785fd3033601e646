import { useEffect, useState } from 'react';
import { PreferenceKeys } from '@/core/session/storedSession';
import { preferences } from '@/platform/preferences';

/** Whether to tell what the menu is for: once per installation. Undefined until that is known. */
export function useFirstTimeHint() {
  const [isMenuClicked, setMenuClicked] = useState<boolean>();
  useEffect(() => {
    const key = PreferenceKeys.FIRST_TIME_MENU_CLICK;
    preferences
      .get(key)
      .then((shown) => {
        setMenuClicked(shown !== 'true');
        return shown === 'true' ? undefined : preferences.set(key, 'true');
      })
      .catch(() => {});
  }, []);
  /** For views that are asked about every touch: they don't take it. */
  const hide = () => {
    setMenuClicked(false);
    return false;
  };
  return [isMenuClicked, hide] as const;
}
