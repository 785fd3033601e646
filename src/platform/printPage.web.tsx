/*
 * Shows a fetched page in a frame as tall as its content, so that it can be captured whole. The
 * fetched text goes into state and from there into the frame, whose load reports the height
 * through `onHeight`; the parent hands it back as `height`, and only then has the frame its full
 * size for `capture`.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { PrintPage as PhonePrintPage } from './printPage';
import { snapshot } from './snapshot';

export type { PrintPageHandle } from './printPage';

async function fetchPage(address: string) {
  const answer = await fetch(address);
  // `fetch` also resolves for a 404, so without this an error page would be shown and `onFail`
  // never called.
  if (!answer.ok) throw new Error(`Not loaded: ${answer.status}`);
  return answer.text();
}

/** A frame of another origin can't be measured or captured, so the page is fetched and shown as our own, without its scripts. */
export const PrintPage: typeof PhonePrintPage = ({ address, width, height, onHeight, onFail, ref }) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const [html, show] = useState<string>();
  const fail = useEffectEvent(onFail);
  useEffect(() => {
    let isOpen = true;
    fetchPage(address).then(
      (page) => isOpen && show(page),
      () => isOpen && fail(),
    );
    return () => {
      // An answer that arrives after the address has changed or the component has gone is dropped.
      isOpen = false;
    };
  }, [address]);
  useImperativeHandle(ref, () => ({ capture: () => snapshot(frame.current?.contentDocument?.body as never) }));

  if (html === undefined) return null;
  const measure = () => onHeight(Math.max(1, frame.current?.contentDocument?.documentElement.scrollHeight ?? 0));
  const style = { width, height: height || 1, border: 'none', pointerEvents: 'none' } as const;
  return <iframe ref={frame} srcDoc={html} sandbox="allow-same-origin" scrolling="no" onLoad={measure} title="Receipt" data-testid="printPage" style={style} />;
};
