/*
 * Lets the user choose a printer, the paper's width and a template, shows the page, and hands a
 * picture of it to the presenter. The presenter looks for printers on opening and answers through
 * `showPrinters`, while the page reports its own height or a failure. Printing needs both a
 * printer and a measured page. The two sides are reset apart from each other: another kind of
 * printer clears the printers, another address or a retry clears the height.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PillButton } from '@/component/button/PillButton';
import { Touchable } from '@/component/button/Touchable';
import { LoaderAnimation } from '@/component/feedback/LoaderAnimation';
import { TryAgain } from '@/component/feedback/TryAgain';
import { MultiTextSwitchView } from '@/component/form/MultiTextSwitchView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { Icon } from '@/component/picture/Icon';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { device } from '@/platform/device';
import { PrintPage, type PrintPageHandle } from '@/platform/printPage';
import type { PrinterKind, ReceiptPrinter } from '@/platform/receiptPrinterTypes';
import { printPageAddress, receiptSize, ThermalPrinterPresenter } from './ThermalPrinterPresenter';

const kindNames = { usb: 'USB', ble: 'Bluetooth' };

/** The picture is squeezed to the paper's width, so a tablet's must not be wider than a phone's. */
const widestPage = 400;

/** Prints a document on a receipt printer, as a picture of the server's page for it. */
export function ThermalPrinter({ route: { params } }: ScreenProps<'ThermalPrinter'>) {
  // A window 390 wide gives a page of 360, and one 1,024 wide gives 400.
  const width = Math.min(useWindowDimensions().width - 30, widestPage);
  // Empty while no page is mounted, for instance after a failure, so `print` has to check for
  // `capture`.
  const page = useRef<PrintPageHandle>(null);
  // `printers` is undefined during a search and an empty list when nothing was found; the hint
  // tells the two apart. A `height` of 0 means that the page hasn't been measured yet, which shows
  // the loader and disables the button. `sheet` names the open sheet, so that two can't be open at
  // once.
  const [{ kind, printers, printer, isWide, template, height, failed, sheet }, update] = useScreenState(() => ({
    kind: 'ble' as PrinterKind,
    printers: undefined as ReceiptPrinter[] | undefined,
    printer: undefined as ReceiptPrinter | undefined,
    isWide: false,
    template: params.dataSource[0],
    height: 0,
    failed: false,
    sheet: undefined as 'kind' | 'printer' | 'template' | undefined,
  }));
  // The first printer found is chosen at once. An empty list leaves none chosen, and printing
  // stays disabled.
  const showPrinters = (found: ReceiptPrinter[]) => update({ printers: found, printer: found[0] });
  // The kind searched first must be the one that the state starts with, since the presenter
  // doesn't read the state.
  const [presenter, work] = usePresenter(ThermalPrinterPresenter, { showPrinters }, (opened) => opened.list('ble'));

  // Worked out on each render, and also the key of the page: another address mounts a new page
  // instead of changing the old one.
  const address = printPageAddress(params.docPrintSequence, template?.data);
  const closeSheet = () => update({ sheet: undefined });
  const offered: PrinterKind[] = device.system === 'ios' ? ['ble'] : ['usb', 'ble'];
  // The cancel row has no action, which `changeKind` takes as nothing picked.
  const kinds = [...offered.map((action) => ({ action, name: kindNames[action] })), { action: undefined, name: strings('cancel'), isCancel: true }];

  const changeKind = (picked?: PrinterKind) => {
    closeSheet();
    if (!picked) return;
    // The old printers go before the search begins. Otherwise one of the former kind could still
    // be printed on while the hint should say that the search is running.
    update({ kind: picked, printers: undefined, printer: undefined });
    presenter.list(picked);
  };
  const print = () => {
    // Taken at the tap, so that the presenter gets the capture function of the page now on show.
    const capture = page.current?.capture;
    if (printer && capture) presenter.print(printer, capture, receiptSize(isWide ? 80 : 58, height));
  };

  return (
    <ScreenFrame title={strings('thermal_printer')} work={work}>
      <ScrollView contentContainerStyle={pageColumn}>
        <View style={styles.choices}>
          <SelectTextView label={strings('select_printer_type')} value={kindNames[kind]} onClick={() => update({ sheet: 'kind' })} />
          {printer ? (
            <SelectTextView label={strings('select_printer')} value={printer.name} onClick={() => update({ sheet: 'printer' })} />
          ) : (
            <AppText kind="detail" tone="secondary" style={styles.hint}>
              {strings(printers ? 'no_receipt_printer' : 'looking_for_printers')}
            </AppText>
          )}
          <MultiTextSwitchView leftText="58 mm" rightText="80 mm" isSwitched={isWide} onValueChange={(wide) => update({ isWide: wide })} />
        </View>
        <View style={styles.action}>
          <PillButton text={strings('print')} disabled={!printer || !height || failed} onPress={print} testID="printReceipt" />
        </View>
        <Touchable onPress={() => update({ sheet: 'template' })} style={styles.template} testID="receiptTemplate">
          <AppText numberOfLines={1} style={styles.name}>
            {template?.name}
          </AppText>
          <Icon name="chevron-right" />
        </Touchable>
        <AppDivider height={8} />
        <View style={styles.page}>
          {failed ? (
            <TryAgain message={strings('not_loaded')} onPress={() => update({ failed: false, height: 0 })} />
          ) : (
            <PrintPage
              key={address}
              ref={page}
              address={address}
              width={width}
              height={height}
              onHeight={(measured) => update({ height: measured })}
              onFail={() => update({ failed: true })}
            />
          )}
          {!height && !failed && <LoaderAnimation />}
        </View>
      </ScrollView>
      <BottomActionView
        visibility={sheet === 'kind'}
        title={strings('printer_type')}
        dataSource={kinds}
        onItemClicked={({ action }) => changeKind(action)}
        onPickerClosed={closeSheet}
      />
      <BottomActionView
        visibility={sheet === 'printer'}
        title={strings('printer_list')}
        dataSource={printers ?? []}
        onItemClicked={(picked) => update({ printer: picked, sheet: undefined })}
        onPickerClosed={closeSheet}
      />
      <BottomActionView
        visibility={sheet === 'template'}
        title={strings('select_template')}
        dataSource={params.dataSource}
        onItemClicked={(picked) => {
          // Compared with the address still on show, before the state changes. Two templates
          // without an id share one address, and the page then keeps its key and isn't mounted
          // anew. Setting the height to 0 in that case would keep the button disabled until the
          // page reported a height again, so only a different address resets it and clears a
          // failure.
          const isOther = printPageAddress(params.docPrintSequence, picked.data) !== address;
          update({ template: picked, sheet: undefined });
          if (isOther) update({ height: 0, failed: false });
        }}
        onPickerClosed={closeSheet}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  choices: { paddingTop: dimension.verticalSmall, paddingHorizontal: dimension.horizontalDefault },
  hint: { paddingVertical: dimension.verticalDefault },
  action: { alignItems: 'flex-end', paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalDefault },
  template: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    marginHorizontal: dimension.horizontalDefault,
    marginBottom: dimension.verticalLarge,
    paddingHorizontal: dimension.horizontalDefault,
    borderWidth: 1,
    borderColor: colors.grey4,
    borderRadius: dimension.border.normal,
  },
  name: { flex: 1 },
  page: { alignItems: 'center', justifyContent: 'center', minHeight: 280, paddingVertical: dimension.verticalLarge },
});
