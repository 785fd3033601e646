import type { Ref } from 'react';

export interface WebPageHandle {
  /** Reaches the page only while it is one of this origin: it may have gone elsewhere since it asked. */
  send(data: unknown, origin: string): void;
}

export interface WebPageProps {
  address: string;
  /** A text that the page, or one inside it, has posted. Anybody's page can be inside: look at the origin first. */
  onMessage?(text: string, origin: string): void;
  /** The page has gone to another address, or has got its title. Other sites' pages tell a browser neither. */
  onNavigate?(page: { address: string; title: string }): void;
  /**
   * Whether an address that the page leads to opens in its place. Android's web views give every page the camera once the app
   * may use it, so there any other opens in the browser.
   */
  isTrusted(address: string): boolean;
  onLoad?(): void;
  /** Nothing can be shown. Only a fresh page gets over it. */
  onFail?(): void;
  testID?: string;
  ref?: Ref<WebPageHandle>;
}
