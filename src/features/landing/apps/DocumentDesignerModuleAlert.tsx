/*
 * Shows a sheet with four kinds of document and a cancel row, stores the code of the chosen one
 * and opens the designer.
 */
import { type ActionRow, BottomActionView } from '@/component/sheet/BottomActionView';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { preferences } from '@/platform/preferences';

/** Asks which kind of document to design. The designer reads the answer from the preferences, whenever it opens. */
export function DocumentDesignerModuleAlert({ hideAlert }: { hideAlert(): void }) {
  const rows: (ActionRow & { code?: string })[] = [
    { name: strings('Quotation'), code: 'Quotation' },
    { name: strings('sales_order'), code: 'SO' },
    { name: strings('Sales Invoice'), code: 'Invoice' },
    { name: strings('Purchase Order'), code: 'PO' },
    { name: strings('Cancel'), isCancel: true },
  ];
  // The sheet goes away whichever row is tapped. The cancel row has no `code`, so it ends there,
  // with nothing stored and no screen opened. A failure to store is swallowed and doesn't keep the
  // designer from opening.
  const onClickModule = ({ code }: (typeof rows)[number]) => {
    hideAlert();
    if (!code) return;
    preferences.set('DOCUMENT_DESIGNER_MODULE', code).catch(() => {});
    preferences.set('DOCUMENT_DESIGNER_MODULE_DATA', '').catch(() => {});
    openRoute('DocumentDesignerStack');
  };
  return (
    <BottomActionView
      visibility
      title={strings('document_designer')}
      dataSource={rows}
      onItemClicked={onClickModule}
      onPickerClosed={hideAlert}
      testID="documentDesigner"
    />
  );
}
