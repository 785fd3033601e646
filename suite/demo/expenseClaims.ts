/*
 * Gives the Indian demo business thirty expense claims with drawn receipts. Groups come first,
 * then categories, which refer to groups, then the receipts, and last the claims, which refer to
 * both. A claim's position in `statuses` decides nearly everything about it: claimant, spending,
 * date, amount and attachments.
 */
import { daysAgo } from '../engines/days';
import { ExpenseClaims } from '../engines/expenseClaims';
import { all, box, type Colour, type Layer, pictureOf, white } from './pictures';
import type { DemoRecords } from './records';

const ink: Colour = [70, 70, 80];

/** A till's slip on a table: the shop's name, its lines with their prices, and the total. */
function slip(name: string, table: Colour, widths: number[]) {
  // Rows are 0.07 apart from 0.28 on. Six fit above the rule at 0.7; a seventh would start on it.
  // A width has to stay under 0.34, or the text runs into the price at 0.63.
  const lines = widths.flatMap((width, row): Layer[] => {
    const top = 0.28 + row * 0.07;
    return [
      [box(0.29, top, 0.29 + width, top + 0.02), ink],
      [box(0.63, top, 0.71, top + 0.02), ink],
    ];
  });
  const frame: Layer[] = [
    [all, table],
    [box(0.24, 0.05, 0.76, 0.95), white],
    [box(0.36, 0.11, 0.64, 0.16), ink],
    [box(0.41, 0.19, 0.59, 0.205), ink],
    [box(0.29, 0.7, 0.71, 0.71), ink],
    [box(0.29, 0.75, 0.42, 0.79), ink],
    [box(0.57, 0.75, 0.71, 0.79), ink],
  ];
  // The table and the paper come first in the list of layers, ahead of the lines printed on them.
  return pictureOf(name, [...frame, ...lines]);
}

export const receipts = [
  slip('receipt-1.png', [176, 132, 92], [0.2, 0.26, 0.14]),
  slip('receipt-2.png', [120, 140, 150], [0.24, 0.12, 0.2, 0.27, 0.16]),
  slip('receipt-3.png', [96, 120, 96], [0.18, 0.25, 0.22, 0.1]),
];

const spendings: [merchant: string, category: string, amount: number, details: string][] = [
  ['Kochi City Cabs', 'Travel', 640, 'To the spice market and back'],
  ['Hotel Periyar Meals', 'Meals', 385.5, 'Lunch during the stocktake'],
  ['Broadway Stationers', 'Supplies', 1240, 'Till rolls and labels'],
  ['Highway Fuels, Aluva', 'Fuel', 2100, ''],
  ['Misty Hills Lodge', 'Lodging', 3450, 'One night for the tea auction'],
  ['Lakeside Mobile Store', 'Phone and internet', 499, ''],
  ['State Road Transport', 'Travel', 276, 'Bus to the Kozhikode kiosk'],
];

/** Oldest first. */
const statuses = Object.entries({ REIMBURSED: 8, APPROVED: 9, REJECTED: 5, DRAFT: 2, PENDING: 6 }).flatMap(([status, count]) =>
  Array<string>(count).fill(status),
);
const claimants = ['Ravi', 'Asha', 'Jose', 'Ravi', 'Indu'];
/**
 * Positions in `statuses`, both pending and both falling to Ravi: 25 is the lodging and 28 a cab.
 * Changing the counts, claimants or spendings moves them.
 */
const trip = [25, 28];
/**
 * This position, an approved claim, gets its receipt as a kept path in place of attachment ids.
 */
const keptByPath = 10;

export const demoExpenseClaims: DemoRecords = ({ records, sessions, files }, { india }) => {
  const expenses = new ExpenseClaims(records, india);
  const members = sessions.membersOf(india);
  const office = expenses.groups.add({
    name: 'office',
    memberIds: members.filter(({ firstName }) => ['Asha', 'Deepa'].includes(firstName)).map(({ id }) => id),
  });
  // Read after the office group is added, so that group is among them.
  const everybody = expenses.groups.rows.map(({ id }) => id);
  const categoryIds = new Map<string, number>();
  // The set keeps a category from being added twice, as Travel occurs in two spendings.
  for (const name of new Set(spendings.map(([, category]) => category))) {
    categoryIds.set(name, expenses.categories.add({ name, groupIds: name === 'Phone and internet' ? [office.id] : everybody }).id);
  }
  const attachmentIds = receipts.map((receipt) => files.attach(`EXPENSE/${india}`, receipt).attachmentId);
  const paths = receipts.slice(0, 1).map((receipt) => files.keep(receipt));

  statuses.forEach((status, place) => {
    // A claimant who is not among the members is passed over, and the claim is left out without an
    // error.
    const person = members.find(({ firstName }) => firstName === claimants[place % claimants.length]);
    const spending = spendings[place % spendings.length];
    if (!person || !spending) return;
    const [merchant, category, amount, otherDetails] = spending;
    // Two days apart: the first claim is 60 days old, the last 2.
    const spendDate = daysAgo((statuses.length - place) * 2);
    // Drafts have no receipts; other claims take none, one or two by position.
    const attachments = place === keptByPath ? paths : attachmentIds.slice(0, status === 'DRAFT' ? 0 : place % 3);
    const claim = { merchant, otherDetails, spendDate, status, attachments, currency: 'INR', categoryId: categoryIds.get(category) };
    const expenseGroup = trip.includes(place) ? 'Munnar tea auction' : undefined;
    // Each further round of the seven spendings costs 35 more, so the cab ride is 640 at place 0
    // and 675 at place 7.
    expenses.file(person, { ...claim, expenseGroup, totalAmount: amount + Math.floor(place / spendings.length) * 35 }, `${spendDate}T12:00:00.000Z`);
  });
};
