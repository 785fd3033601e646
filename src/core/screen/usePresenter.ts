import { useContext, useLayoutEffect, useState } from 'react';
import { noWork, Presenter, type Work } from './Presenter';
import { type ScreenLoads, ScreenLoadsContext } from './ScreenLoads';
import { Store, useStore } from './Store';

/** A presenter's class; or, where it needs more than its view, how it is made. */
export type PresenterSource<View, Made> = (new (view: View) => Made) | { create(view: View): Made };

/**
 * One presenter for the life of a screen, and what it has under way. It always answers the newest view; what arrives
 * after the screen has closed is dropped. `start` runs once, when the screen opens.
 */
export function usePresenter<View extends object, Made extends object>(
  source: PresenterSource<View, Made>,
  view: NoInfer<View>,
  start?: (presenter: Made) => unknown,
): [Made, Work] {
  const [link] = useState(() => linked(source, start));
  useLayoutEffect(() => link.show(view));
  const screen = useContext(ScreenLoadsContext);
  useLayoutEffect(() => link.open(screen), [link, screen]);
  return [link.presenter, useStore(link.work)];
}

type Operations = Record<PropertyKey, ((...answer: unknown[]) => unknown) | undefined>;

function linked<View extends object, Made extends object>(source: PresenterSource<View, Made>, start?: (presenter: Made) => unknown) {
  let shown: Operations | undefined;
  const forward = (known: Operations, name: PropertyKey) => (known[name] ??= (...values) => shown?.[name]?.(...values));
  const view = new Proxy(Object.create(null), { get: forward }) as View;
  const presenter = typeof source === 'function' ? new source(view) : source.create(view);
  const base = presenter instanceof Presenter ? presenter : undefined;
  // The first drawing comes before the start, and must not pass for an empty answer.
  if (start) base?.work.set({ loading: true });

  return {
    presenter,
    work: base?.work ?? new Store(noWork),
    show(newest: View) {
      shown = newest as Operations;
    },
    open(screen: ScreenLoads) {
      start?.(presenter);
      base?.setOpen(true, screen);
      return () => {
        shown = undefined;
        base?.setOpen(false);
      };
    },
  };
}
