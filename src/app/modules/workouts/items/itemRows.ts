import { isNumeric, isUnfinished, readNumber } from '@/shared/typedNumber';

import type { WorkoutItem, WorkoutQuestion } from '../types';

/**
 * The values of one set of an item, by their `valueName`, or the answer to one question. What the user enters is kept
 * in such rows, too. Those hold only what he has changed; an empty value deletes the saved one.
 */
export type ValueRow = Record<string, string | number | boolean | null | undefined>;
type Rows = readonly ValueRow[];

export const isEmpty = (value: unknown) => value === undefined || value === null || value === '';

export const hasChoices = ({ inputType }: WorkoutQuestion) => inputType === 'YES-NO' || inputType === 'MULTIPLE-CHOICE';

export const savedAnswer = (question: WorkoutQuestion) =>
  hasChoices(question) ? question.response?.id : question.value;

const savedRows = ({ questions, tableData = [] }: WorkoutItem): ValueRow[] =>
  questions?.map((question) => ({ questionId: question.id, value: savedAnswer(question) })) ??
  tableData.flatMap(({ setId, values }) => {
    const filled = values.filter(({ readOnly, value }) => !readOnly && !isEmpty(value));
    return filled.length ? { setId, ...Object.fromEntries(filled.map((one) => [one.valueName, one.value])) } : [];
  });

const keyOf = ({ setId, questionId }: ValueRow) => setId ?? questionId;

/** The row of the same set or question. */
export const sameRow = (rows: Rows, row: ValueRow) => rows.find((one) => keyOf(one) === keyOf(row));

/** The rows, overlaid with later ones. */
export const withRows = (rows: Rows, later: Rows): ValueRow[] => [
  ...rows.map((row) => ({ ...row, ...sameRow(later, row) })),
  ...later.filter((row) => !sameRow(rows, row)),
];

const isKey = (name: string) => name === 'setId' || name === 'questionId';

/** Only the values that pass. Rows without any are left out. */
export const keepValues = (rows: Rows, isKept: (row: ValueRow, name: string) => boolean): ValueRow[] =>
  rows
    .map((row) => Object.fromEntries(Object.entries(row).filter(([name]) => isKey(name) || isKept(row, name))))
    .filter((row) => !Object.keys(row).every(isKey));

/** An item's saved values, overlaid with those entered. */
export const itemRows = (item: WorkoutItem, entered: Rows) => withRows(savedRows(item), entered);

/** A value as a text, to compare: the service may have made a number of "102,5". */
export function textIn(rows: Rows, row: ValueRow, name: string) {
  const text = String(sameRow(rows, row)?.[name] ?? '');
  const number = readNumber(text);
  return Number.isNaN(number) ? text : String(number);
}

/** Whether in place of a value stands what stood there `before`, or nothing. Anything else is newer. */
export const isAsBefore = (now: Rows, before: Rows) => (row: ValueRow, name: string) =>
  ['', textIn(before, row, name)].includes(textIn(now, row, name));

/** The item's saved values for these rows, as texts. What is on its way (`sent`) counts as saved. */
export function valuesOf(item: WorkoutItem, rows: Rows, sent: Rows = []): ValueRow[] {
  const saved = itemRows(item, sent);
  const own =
    (row: ValueRow) =>
    ([name, value]: [string, unknown]) => [name, isKey(name) ? value : textIn(saved, row, name)];
  return rows.map((row) => Object.fromEntries(Object.entries(row).map(own(row))));
}

/** All sets, ready to send. Decimal signs without digits are left out. */
export function setsToSend(item: WorkoutItem, entered: Rows) {
  const columns = item.tableData?.flatMap(({ values }) => values) ?? [];
  const numbers = new Set(columns.filter(isNumeric).map(({ valueName }) => valueName));
  const isMeant = ([name, value]: [string, unknown]) =>
    !isEmpty(value) && !(numbers.has(name) && isUnfinished(String(value)));
  return itemRows(item, entered).map((row) => Object.fromEntries(Object.entries(row).filter(isMeant))) as ({
    setId: number;
  } & Record<string, string | number>)[];
}
