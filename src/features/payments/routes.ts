/*
 * Registers the payment, expense and deposit routes in two halves that have to agree: the
 * parameter types merged into `AppRoutes`, and the table of loaders passed to `screens`. Each
 * loader wraps a dynamic import, so a screen's module is fetched when its loader is called, not
 * when this table is.
 */
import { screens } from '@/core/navigation/routes';
import type {
  AddExpenseDepositParams,
  AttachmentListParams,
  ExpenseDepositDetailsParams,
  OpenItemsParams,
  PaymentItemDetailParams,
  PaymentParams,
} from './data/params';

/**
 * Declaration merging adds these names to the app-wide interface, which is how `ScreenProps` and
 * `open` know each route's parameters.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    ReceivePaymentScreen: PaymentParams;
    MakePaymentScreen: PaymentParams;
    PaymentItemDetailScreen: PaymentItemDetailParams;
    AttachmentListScreen: AttachmentListParams;
    DocumentOffsetScreen: OpenItemsParams;
    ApplyPaymentScreen: OpenItemsParams;

    AllExpenses: undefined;
    AllDeposits: undefined;
    ExpenseDetailsScreen: ExpenseDepositDetailsParams;
    DepositDetailsScreen: ExpenseDepositDetailsParams;
    AddExpenseDepositStack: AddExpenseDepositParams;
    AddExpenseDepositScreen: AddExpenseDepositParams;
  }
}

/**
 * Named because two routes share each of these loaders, and so one component.
 */
const payment = () => import('./payment/PaymentScreen');
const list = () => import('./expenseDepositList/ExpenseDepositListScreen');
const details = () => import('./expenseDepositDetails/ExpenseDepositDetailsScreen');
const editor = () => import('./expenseDepositEditor/AddExpenseDepositScreen');

export const paymentScreens = screens({
  ReceivePaymentScreen: payment,
  MakePaymentScreen: payment,
  PaymentItemDetailScreen: () => import('./paymentDetail/PaymentItemDetailScreen'),
  AttachmentListScreen: () => import('./attachments/AttachmentListScreen'),
  DocumentOffsetScreen: () => import('./openItems/DocumentOffsetScreen'),
  ApplyPaymentScreen: () => import('./openItems/ApplyPaymentScreen'),
  AllExpenses: list,
  AllDeposits: list,
  ExpenseDetailsScreen: details,
  DepositDetailsScreen: details,
  AddExpenseDepositStack: editor,
  AddExpenseDepositScreen: editor,
});
