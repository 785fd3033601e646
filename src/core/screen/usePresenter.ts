import { useLayoutEffect, useRef, useState } from 'react';

type Operations = Record<PropertyKey, (...answer: unknown[]) => unknown>;

/** One presenter for the life of a screen. It always answers the newest view; what arrives after the screen has closed is dropped. */
export function usePresenter<View extends object, Presenter>(PresenterClass: new (view: View) => Presenter, view: View): Presenter {
  const open = useRef<View>(null);
  useLayoutEffect(() => {
    open.current = view;
    return () => {
      open.current = null;
    };
  });
  const [presenter] = useState(() => {
    const answer =
      (_: View, operation: PropertyKey) =>
      (...values: unknown[]) =>
        (open.current as Operations | null)?.[operation]?.(...values);
    return new PresenterClass(new Proxy({} as View, { get: answer }));
  });
  return presenter;
}
