/*
 * Holds the fixed differences between receiving and making a payment in one constant, keyed by
 * screen name. Functions such as startValues and paymentBody take one entry and read the direction
 * of the money from its `side`, so they need no branch of their own for it.
 */
import { type MoneySide, moneySides } from '@/features/documents/data/MoneySide';

/** What tells the form of a received payment from that of a made one. */
export const paymentDesigns = {
  ReceivePaymentScreen: {
    side: moneySides.in as MoneySide,
    texts: { title: 'Receive Payment', amount: 'Amount Received', date: 'Date Received', account: 'Deposited To' },
    missingAccount: 'missing_deposited_to',
    allocationText: 'Sales Invoices',
    sendsHiddenReferenceDate: true,
    events: { amount: 'amountReceivedTCTapped', date: 'receiveDateTCTapped', account: 'depositedToTCTapped' },
    leadsTo: 'navInvoiceButtonTapped',
    hasFunnel: true,
  },
  MakePaymentScreen: {
    side: moneySides.out as MoneySide,
    texts: { title: 'Make Payment', amount: 'Amount Sent', date: 'Date Sent', account: 'Paid From' },
    missingAccount: 'missing_paid_from',
    allocationText: 'Purchase Invoices',
    sendsHiddenReferenceDate: false,
    events: { amount: 'amountSentTCTapped', date: 'sentDateTCTapped', account: 'receivedFromTCTapped' },
    leadsTo: 'navPurchaseInvoiceButtonTapped',
    hasFunnel: false,
  },
} as const;

/**
 * Follows the keys of the constant, so another entry widens it by itself.
 */
export type PaymentRoute = keyof typeof paymentDesigns;
/**
 * Either entry with its literal values, which `as const` keeps; `side` alone is widened to
 * MoneySide.
 */
export type PaymentDesign = (typeof paymentDesigns)[PaymentRoute];
