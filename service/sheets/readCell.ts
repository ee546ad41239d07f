import { DAY_MS } from '@/core/format/calendarUnits';
import type { Workbook } from './openWorkbook';
import { attributeOf, decode, elementsOf, plain, textOf } from './sheetXml';

/** What stands in a cell, or why it can't be taken. */
export interface CellText {
  text: string;
  fault?: string;
}

const faulty = (fault: string): CellText => ({ text: '', fault });
const FIRST_DAY = Date.UTC(1899, 11, 30);
const FIRST_DAY_1904 = Date.UTC(1904, 0, 1);
/** The 31st of December 9999. */
const LAST_DAY = 2_958_465;
/** Excel keeps that many figures of a number; more of them are noise, or were lost. */
const FIGURES = 15;

/** What stands in a cell, as it was typed; a day as "YYYY-MM-DD". What Excel has changed for good is a fault. */
export function readCell(workbook: Workbook, attributes: string, inner: string, heading: string): CellText {
  const type = attributeOf(attributes, 't');
  if (type === 'inlineStr') return { text: textOf(inner) };
  const value = decode(elementsOf(inner, 'v').next().value?.inner ?? '').trim();
  if (type === 's') return { text: workbook.texts[Number(value)] ?? '' };
  if (type === 'e') return faulty(`"${heading}" holds an error of Excel: ${value}`);
  if (type === 'b') return { text: value === '1' ? 'TRUE' : 'FALSE' };
  const number = Number(value);
  if (type === 'str' || !value || Number.isNaN(number)) return { text: plain(value) };
  if (workbook.dateStyles.has(attributeOf(attributes, 's') ?? '')) {
    if (!/\bdate$/i.test(heading))
      return faulty(`Excel took "${heading}" for a date. Format the cell as text and type it again.`);
    if (number >= 0 && number <= LAST_DAY) {
      const start = workbook.countsFrom1904 ? FIRST_DAY_1904 : FIRST_DAY;
      const day = new Date(start + Math.floor(number) * DAY_MS);
      return { text: day.toISOString().slice(0, 10) };
    }
  }
  if (Math.abs(number) >= 10 ** FIGURES)
    return faulty(`Excel cut the number in "${heading}". Format the cell as text and type it again.`);
  return { text: String(Number(number.toPrecision(FIGURES))) };
}
