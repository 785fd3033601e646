import { useImperativeHandle, useRef } from 'react';
import { Platform } from 'react-native';
import { WebView } from 'react-native-webview';
import { links } from './links';
import { originOf } from './originOf';
import type { WebPageProps } from './webPageTypes';

export type { WebPageHandle, WebPageProps } from './webPageTypes';

/** A page of the web inside the app, with the cookies that the app has written (cookies.ts). Each load asks the network. */
export function WebPage({ address, onMessage, onNavigate, isTrusted, onLoad, onFail, testID, ref }: WebPageProps) {
  const view = useRef<WebView>(null);

  useImperativeHandle(ref, () => ({
    send(data, origin) {
      const event = `new MessageEvent('message', { data: ${literal(data)} })`;
      view.current?.injectJavaScript(`if (location.origin === ${literal(origin)}) document.dispatchEvent(${event}); true;`);
    },
  }));

  const isAndroid = Platform.OS === 'android';
  const staysHere = (url: string) => {
    const stays = !isAndroid || isTrusted(url);
    if (!stays) links.open(url);
    return stays;
  };

  return (
    <WebView
      ref={view}
      source={{ uri: address, headers: { 'Cache-Control': 'no-cache' } }}
      // Without its cache an iPhone's web view would have cookies of its own.
      cacheEnabled={!isAndroid}
      androidLayerType="software"
      onMessage={({ nativeEvent: { data, url } }) => onMessage?.(data, originOf(url) ?? '')}
      onShouldStartLoadWithRequest={({ url }) => staysHere(url)}
      // A link to a new window would open one that nobody sees.
      onOpenWindow={isAndroid ? ({ nativeEvent: { targetUrl } }) => void staysHere(targetUrl) : undefined}
      onNavigationStateChange={({ url, title }) => onNavigate?.({ address: url, title })}
      onLoad={onLoad}
      onError={onFail}
      onRenderProcessGone={onFail}
      onContentProcessDidTerminate={onFail}
      testID={testID}
    />
  );
}

/** Older web views end a text at these two line ends, which JSON leaves as they are. */
const literal = (data: unknown) => JSON.stringify(data).replaceAll('\u2028', '\\u2028').replaceAll('\u2029', '\\u2029');
