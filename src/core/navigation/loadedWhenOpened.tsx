import { type ComponentType, useEffect, useState } from 'react';
import { showNoInternet } from '@/core/errors/noInternet';
import { loadEnglish } from '@/core/localisation/strings';
import { isOnline } from '@/platform/connectivity';

export type Load<Props> = () => Promise<Record<string, ComponentType<Props>>>;

/** React's own `lazy` would hold each first opening back by 300 ms. */
export function loadedWhenOpened<Props extends object>(load: Load<Props>) {
  let loaded: ComponentType<Props> | undefined;
  const fetched = async () => {
    // The texts come with the code that screens share, and a screen needs both.
    await loadEnglish();
    loaded ??= Object.values(await load())[0];
    return loaded;
  };
  function Opened(props: Props) {
    const [Screen, show] = useState(() => loaded);
    useEffect(() => {
      if (Screen) return;
      const open = () =>
        fetched().then(
          (component) => show(() => component),
          (failure) => {
            // Only a browser fetches screens: a phone has them all on board.
            if (!isOnline()) return showNoInternet(open);
            show(() => {
              throw failure;
            });
          },
        );
      void open();
    }, [Screen]);
    return Screen ? <Screen {...props} /> : null;
  }
  Opened.load = fetched;
  return Opened;
}
