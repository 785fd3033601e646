import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { snapshot } from './snapshot';

export interface PrintPageHandle {
  /** The address of a PNG of the whole page. */
  capture(): Promise<string>;
}

interface PrintPageProps {
  address: string;
  width: number;
  /** What `onHeight` has told; 0 before. */
  height: number;
  onHeight(height: number): void;
  onFail(): void;
  ref?: Ref<PrintPageHandle>;
}

/** The page may draw itself after it has loaded. */
const measuring = `new ResizeObserver(() => ReactNativeWebView.postMessage(String(Math.max(document.body.scrollHeight, document.documentElement.offsetHeight)))).observe(document.body); true;`;

/** A page of the web that is as tall as its content, to be printed as a picture. */
export function PrintPage({ address, width, height, onHeight, onFail, ref }: PrintPageProps): ReactNode {
  const paper = useRef<View>(null);
  useImperativeHandle(ref, () => ({ capture: () => snapshot(paper.current as View) }));
  return (
    <View ref={paper} collapsable={false} style={{ width, height: height || 1, backgroundColor: 'white', pointerEvents: 'none' }}>
      <WebView
        source={{ uri: address }}
        androidLayerType="software"
        scrollEnabled={false}
        injectedJavaScript={measuring}
        // An empty page is as tall as the view.
        onMessage={({ nativeEvent: { data } }) => Number(data) > 1 && onHeight(Number(data))}
        onError={onFail}
        onHttpError={({ nativeEvent: { url } }) => url === address && onFail()}
        onRenderProcessGone={onFail}
        onContentProcessDidTerminate={onFail}
      />
    </View>
  );
}
