import { CommonActions, StackActions, useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullScreenLoader } from '@/component/feedback/FullScreenLoader';
import { TryAgain } from '@/component/feedback/TryAgain';
import { PrintThumbnails } from '@/component/PrintThumbnails/PrintThumbnails';
import { strings } from '@/core/localisation/strings';
import type { RouteName } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { WebPage, type WebPageHandle, type WebPageProps } from '@/platform/webPage';
import { BOOKS_WEB_URL, isSignInPage, isSuitePage } from '../data/webRoutes';
import { actOnMessage, type Container } from './actOnMessage';
import { useRenewedSession } from './useRenewedSession';
import { type PrintOption, WebViewPresenter } from './WebViewPresenter';

export interface WebScreenViewProps {
  /** The address of the page to begin with. */
  appType: string;
  /** The page, or the device's back, asks to close it. The home has nowhere to go back to. */
  onClose?(): void;
  onTitle?(title: string): void;
  /** In place of opening the page again that could not be loaded. */
  onTryAgain?(): void;
}

/** How long a phone needs to take one sheet away before it can show the next. */
const sheetCloses = 100;

/** A page of the suite's web applications, which can ask the app for what only a device can do. */
export function WebScreenView({ appType, onClose, onTitle, onTryAgain }: WebScreenViewProps) {
  const navigation = useNavigation();
  const page = useRef<WebPageHandle>(null);
  const [{ source, opened, shows, signingOut, printDataOptions, showExternalPrintOptions }, update] = useScreenState(() => ({
    source: appType,
    /** Counts the pages: each opens afresh, also at the same address. */
    opened: 0,
    shows: 'loading' as 'loading' | 'page' | 'failure',
    signingOut: false,
    printDataOptions: [] as PrintOption[],
    showExternalPrintOptions: false,
  }));

  const openPage = (address: string) => update((latest) => ({ source: address, opened: latest.opened + 1, shows: 'loading' }));
  const [presenter, work] = usePresenter(WebViewPresenter, {
    switchTenantDone: () => openPage(BOOKS_WEB_URL.TABLET_DASHBOARD),
    showPrintOptions: (options) => update({ printDataOptions: options, showExternalPrintOptions: true }),
  });

  const open = useSingleTap((name: RouteName, params?: object) => navigation.dispatch(CommonActions.navigate(name, params)));
  const push = useSingleTap((name: RouteName, params?: object) => navigation.dispatch(StackActions.push(name, params)));
  const goBack = () => onClose?.();
  useOwnBack(true, goBack);
  const container: Container = {
    open,
    push,
    goBack,
    openPage,
    switchTenant: (tenantId) => void presenter.switchTenant(tenantId),
    printDocument: (document) => void presenter.getPrintTemplate(document),
    sendDataToWebView: (data, origin) => page.current?.send(data, origin),
  };

  const closePrint = () => update({ showExternalPrintOptions: false });
  return (
    <View style={styles.container}>
      {shows !== 'failure' && (
        <SignedInPage
          key={opened}
          ref={page}
          address={source}
          onMessage={(text, origin) => actOnMessage(container, text, origin)}
          onNavigate={({ title }) => onTitle?.(title)}
          onSignedOut={() => {
            update({ signingOut: true });
            presenter.signOut();
          }}
          onLoad={() => update(({ shows: shown }) => ({ shows: shown === 'failure' ? shown : 'page' }))}
          onFail={() => update({ shows: 'failure' })}
          testID="webPage"
        />
      )}
      {shows === 'failure' && <TryAgain message={strings('web_page_not_loaded')} onPress={onTryAgain ?? (() => openPage(source))} />}
      {(shows === 'loading' || work.sending || signingOut) && <FullScreenLoader />}
      <PrintThumbnails
        title={strings('print')}
        visibility={showExternalPrintOptions}
        dataSource={printDataOptions}
        loadPdf={(option) => presenter.getPDFPrintDocument(option)}
        onItemClicked={(option) => {
          closePrint();
          setTimeout(() => presenter.share(option), sheetCloses);
        }}
        onPickerClosed={closePrint}
        testID="webPagePrint"
      />
    </View>
  );
}

interface SignedInPageProps extends Omit<WebPageProps, 'isTrusted'> {
  /** The user has signed out on the page, or the server has ended the session. */
  onSignedOut(): void;
}

function SignedInPage({ onSignedOut, onNavigate, onFail, ...page }: SignedInPageProps) {
  const session = useRenewedSession();
  const follow: WebPageProps['onNavigate'] = (shown) => {
    onNavigate?.(shown);
    if (!isSignInPage(shown.address)) return;
    if (session === 'old') onFail?.();
    else onSignedOut();
  };
  return session && <WebPage {...page} isTrusted={isTrusted} onNavigate={follow} onFail={onFail} />;
}

const isTrusted = (address: string) => isSuitePage(address) || isSignInPage(address);

const styles = StyleSheet.create({
  container: { flex: 1, overflow: 'hidden', backgroundColor: ApplicationTheme.primary },
});
