import { useEffect, useImperativeHandle, useRef } from 'react';
import type { WebPage as PhoneWebPage } from './webPage';

export type { WebPageHandle, WebPageProps } from './webPageTypes';

/** The same in a frame. The suite's pages come from the app's own origin here, so they share its cookies. */
export const WebPage: typeof PhoneWebPage = ({ address, onMessage, onNavigate, onLoad, onFail, testID, ref }) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const newest = useRef(onMessage);
  useEffect(() => {
    newest.current = onMessage;
  });

  useEffect(() => {
    const listen = ({ source, data, origin }: MessageEvent) => {
      if (source && source === frame.current?.contentWindow && typeof data === 'string') newest.current?.(data, origin);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  useImperativeHandle(ref, () => ({
    send: (data, origin) => frame.current?.contentWindow?.postMessage(data, origin),
  }));

  const loaded = () => {
    if (!navigator.onLine) return onFail?.();
    const page = frame.current?.contentDocument;
    if (page) onNavigate?.({ address: page.URL, title: page.title });
    // The back key is the app's, also while the page has the focus.
    page?.addEventListener('keyup', ({ key }) => key === 'Escape' && document.body.dispatchEvent(new KeyboardEvent('keyup', { key, bubbles: true })));
    onLoad?.();
  };
  return <iframe ref={frame} src={address} onLoad={loaded} title="Zelkora" data-testid={testID} style={{ flex: 1, width: '100%', border: 'none' }} />;
};
