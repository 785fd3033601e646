/*
 * Offers the two kinds of purchase bill in a bottom sheet and reports the place of the chosen one:
 * 0 for products, 1 for expenses.
 */
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';

/**
 * The order has to match the numbers in `options` below, or a choice would lead to the other kind
 * of bill.
 */
export const billOptions = [AppModules.PurchaseInvoiceProduct, AppModules.PurchaseInvoiceExpense] as const;

interface CreateDocOptionProps {
  visibility: boolean;
  onDismiss(): void;
  /** A place in `billOptions`. */
  onSelectOption(option: 0 | 1): void;
}

/** Asks whether a new bill is for products or for expenses. */
export function CreateDocOptionComponent({ visibility, onDismiss, onSelectOption }: CreateDocOptionProps) {
  const options = [
    { name: strings('purchase_invoice_title'), option: 0 },
    { name: strings('Expense Purchase Invoice'), option: 1 },
  ] as const;
  return <BottomActionView visibility={visibility} dataSource={options} onItemClicked={({ option }) => onSelectOption(option)} onPickerClosed={onDismiss} />;
}
