import type { Fields } from './store';

export interface Condition {
  name: string;
  operator: '=' | '!' | '<' | '<=' | '>' | '>=' | '~';
  value: string;
}

/** How a list reads the names in its conditions: another field of the record, or a test of its own. */
export type ConditionNames = Record<string, string | ((row: Fields, condition: Condition) => boolean)>;

/** What a list was asked for, as it stands in the address. */
export interface Question {
  query?: string;
  filter?: string;
  search?: string;
  sort?: string;
  sortDir?: string;
  page?: string;
  limit?: string;
}

/**
 * Conditions are joined by commas, and all must hold. Values may hold commas too, so a new condition starts only where a name
 * and an operator follow. Some callers encode the text once more than needed.
 */
export function readConditions(text = ''): Condition[] {
  return decoded(text)
    .split(/,(?=[\w.]+(?:[<>]=?|[=!~]))/)
    .flatMap((part) => {
      const [, name, operator, value] = part.match(/^,*([\w.]+)([<>]=?|[=!~])(.*)$/s) ?? [];
      return name ? [{ name, operator: operator as Condition['operator'], value: value ?? '' }] : [];
    });
}

/** The rows that meet every condition and the search text, sorted as asked, else in their own order: newest first. */
export function select<Row extends object>(rows: Row[], question: Question, names: ConditionNames = {}): Row[] {
  const conditions = [...readConditions(question.query), ...readConditions(question.filter)];
  const searched = question.search?.trim().toLowerCase();
  const chosen = rows.filter((row) => conditions.every((condition) => meets(row as Fields, condition, names)) && (!searched || mentions(row, searched)));
  const { sort } = question;
  if (!sort) return chosen;
  const direction = question.sortDir?.toLowerCase() === 'desc' ? -1 : 1;
  return [...chosen].sort((one, other) => direction * compare(read(one as Fields, sort), read(other as Fields, sort)));
}

/** A page of the books' lists. They count from 0; without a limit everything is on the first one. */
export function pageOf<Row>(rows: Row[], { page, limit }: Question) {
  const size = Number(limit) || rows.length || 1;
  const pageNumber = Number(page) || 0;
  const end = (pageNumber + 1) * size;
  return { content: rows.slice(end - size, end), pageable: { pageNumber, pageSize: size }, last: end >= rows.length, totalElements: rows.length };
}

function meets(row: Fields, condition: Condition, names: ConditionNames) {
  const meaning = names[condition.name] ?? condition.name;
  if (typeof meaning === 'function') return meaning(row, condition);
  const held = read(row, meaning);
  const { operator, value } = condition;
  if (operator === '!') return [held].flat().every((one) => compare(one, value) !== 0);
  return [held].flat().some((one) => {
    if (operator === '~') return textOf(one).toLowerCase().includes(value.toLowerCase());
    if (operator === '=') return compare(one, value) === 0;
    if (textOf(one) === '') return false;
    const order = compare(one, value);
    return (order < 0 && operator.startsWith('<')) || (order > 0 && operator.startsWith('>')) || (order === 0 && operator.endsWith('='));
  });
}

/** "contact.name" is the name in the record's contact. */
function read(row: Fields, name: string): unknown {
  return name in row ? row[name] : name.split('.').reduce<unknown>((value, key) => (value as Fields | null | undefined)?.[key], row);
}

function mentions(value: unknown, searched: string): boolean {
  if (typeof value === 'object' && value !== null) return Object.values(value).some((part) => mentions(part, searched));
  return textOf(value).toLowerCase().includes(searched);
}

/** By what the values mean: 9 before 10, "31-01-2026" before "2026-02-01", and a day equals every moment in it. */
function compare(one: unknown, other: unknown): number {
  const [left, right] = [textOf(one), textOf(other)];
  const [leftTime, rightTime] = [timeOf(left), timeOf(right)];
  if (leftTime || rightTime) {
    const [from, to] = [leftTime ?? epoch(left), rightTime ?? epoch(right)];
    if (from && to) return from.day || to.day ? Math.floor(from.time / day) - Math.floor(to.time / day) : from.time - to.time;
  }
  if (left !== '' && right !== '' && !Number.isNaN(Number(left)) && !Number.isNaN(Number(right))) return Number(left) - Number(right);
  return left === right ? 0 : left.localeCompare(right) || (left < right ? -1 : 1);
}

const day = 24 * 60 * 60 * 1000;

function timeOf(text: string): { time: number; day: boolean } | undefined {
  const written = text.replace(/^(\d\d)-(\d\d)-(\d{4})/, '$3-$2-$1');
  if (!/^\d{4}-\d\d-\d\d/.test(written)) return undefined;
  const time = Date.parse(/[T ]\d\d:\d\d/.test(written) && !/(Z|[+-]\d\d:?\d\d)$/.test(written) ? `${written.replace(' ', 'T')}Z` : written);
  return Number.isNaN(time) ? undefined : { time, day: written.length === 10 };
}

function epoch(text: string) {
  const seconds = Number(text);
  return text && seconds > 0 ? { time: seconds > 1e11 ? seconds : seconds * 1000, day: false } : undefined;
}

function textOf(value: unknown) {
  return value === null || value === undefined ? '' : String(value);
}

function decoded(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

function pageFromOne<Row>(rows: Row[], page?: string, limit?: string) {
  const size = Number(limit) || rows.length || 1;
  const number = Math.max(Number(page) || 1, 1);
  return { rows: rows.slice((number - 1) * size, number * size), number, pages: Math.ceil(rows.length / size) };
}

/** A page of the HR service, whose rows lie under their own name. It counts from 1, and page 0 is the first too. */
export function peoplePageOf<Row>(name: string, all: Row[], { currentPage, limit }: { currentPage?: string; limit?: string }) {
  const { rows, number, pages } = pageFromOne(all, currentPage, limit);
  return { [name]: rows, filterConfig: { currentPage: number, totalPage: pages } };
}

/** A page of the leave service. It counts from 1. */
export function leavePageOf<Row>(all: Row[], { page, limit }: Question) {
  const { rows, number, pages } = pageFromOne(all, page, limit);
  return { data: rows, page: number, totalPages: pages };
}

/** The CRM's pages count from 1; page 0 is the first too, and is answered under the number that was asked for. */
function crmRows<Row>(rows: Row[], { page, limit }: Question) {
  const { content, last } = pageOf(rows, { page: String(Math.max(Number(page) || 1, 1) - 1), limit });
  return { data: content, last, page: Number(page ?? 1) };
}

/** A page of contacts, activities or campaigns. */
export function crmPageOf<Row>(rows: Row[], question: Question) {
  const { page, ...rest } = crmRows(rows, question);
  return { ...rest, paginationInfo: { page, totalRecords: rows.length } };
}

/** A page of a contact's deals or of a campaign's recipients. */
export const countedPageOf = <Row>(rows: Row[], question: Question) => ({ ...crmRows(rows, question), number_of_records: rows.length });
