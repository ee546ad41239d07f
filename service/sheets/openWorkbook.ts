import { dateStylesOf } from './dateStyles';
import { attributeOf, elementsOf, textOf } from './sheetXml';
import { unzip } from './unzip';

/** The first sheet of a workbook, and what its cells refer to. */
export function openWorkbook(bytes: Buffer) {
  const read = unzip(bytes);
  const workbook = read('xl/workbook.xml') ?? '';
  const first = elementsOf(workbook, 'sheet').next().value?.attributes ?? '';
  const link = /:id="([^"]*)"/.exec(first)?.[1];
  const links = Array.from(elementsOf(read('xl/_rels/workbook.xml.rels') ?? '', 'Relationship'));
  const target = links.find(({ attributes }) => link && attributeOf(attributes, 'Id') === link);
  const path = attributeOf(target?.attributes ?? '', 'Target') ?? 'worksheets/sheet1.xml';
  const sheet = read(path.startsWith('/') ? path.slice(1) : `xl/${path}`);
  if (!sheet) throw new Error('no sheet');
  return {
    sheet,
    texts: Array.from(elementsOf(read('xl/sharedStrings.xml') ?? '', 'si'), ({ inner }) => textOf(inner)),
    dateStyles: dateStylesOf(read('xl/styles.xml') ?? ''),
    /** Workbooks that were begun on a Mac may count the days from 1904. */
    countsFrom1904: /<workbookPr[^>]*\sdate1904="(1|true)"/.test(workbook),
  };
}

export type Workbook = ReturnType<typeof openWorkbook>;
