import { attributeOf, decode, elementsOf } from './sheetXml';

/** The numbers of the formats for days and times that every workbook has. */
const BUILT_IN = [
  [14, 22],
  [27, 36],
  [45, 47],
  [50, 58],
] as const;

/** Colours, conditions and words stand in a format beside the letters that make a date. */
const ASIDE = /"[^"]*"|\[[^\]]*\]|[\\_*]./g;

/** The styles of a workbook, by their numbers, that show a number as a day or time. */
export function dateStylesOf(styles: string): Set<string> {
  const own = new Map<string | undefined, string>();
  for (const { attributes } of elementsOf(styles, 'numFmt'))
    own.set(attributeOf(attributes, 'numFmtId'), decode(attributeOf(attributes, 'formatCode') ?? ''));
  const isDate = (format: string | undefined) => {
    const code = own.get(format);
    if (code !== undefined) return /[dmyhs]/i.test(code.replace(ASIDE, ''));
    return BUILT_IN.some(([first, last]) => Number(format) >= first && Number(format) <= last);
  };
  const found = new Set<string>();
  let number = 0;
  for (const { attributes } of elementsOf(elementsOf(styles, 'cellXfs').next().value?.inner ?? '', 'xf')) {
    if (isDate(attributeOf(attributes, 'numFmtId'))) found.add(String(number));
    number += 1;
  }
  return found;
}
