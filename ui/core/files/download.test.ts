/*
 * Pins down how downloads are named, refused and saved, including the difference between an empty
 * reason and none.
 */
import { describe, expect, test, vi } from 'vitest';
import { asset } from './asset';
import { errorMessageFromBlob, fileNameFromDisposition } from './download';
import { saveBlobAsFile } from './saveBlobAsFile';

// The extended name wins over the plain one, in either letter case and with %20 decoded to a
// space; an empty name counts as none.
test.each([
  [`attachment; filename="other.xlsx"; filename*=utf-8''GSTR%201.xlsx; size=4`, 'GSTR 1.xlsx'],
  ['attachment; filename="report.xlsx"', 'report.xlsx'],
  ['attachment; filename=report.xlsx; size=4', 'report.xlsx'],
  ['attachment; filename=""', undefined],
  ['attachment', undefined],
  [undefined, undefined],
])('the name of a download given as %s', (header, name) => {
  expect(fileNameFromDisposition(header)).toBe(name);
});

describe('a download', () => {
  const read = (body: string, type = 'application/json; charset=utf-8') =>
    errorMessageFromBlob(new Blob([body], { type }));

  // An empty text still means a refusal, only without a reason; a JSON type whose body can't be
  // parsed gives one too.
  test('is refused with the reason of its JSON reply', async () => {
    expect(await read('{"success":false,"message":"No invoices"}')).toBe('No invoices');
    expect(await read('{"success":false,"errorMessage":["Late","Locked"]}')).toBe('Late Locked');
    expect(await read('{"success":false}')).toBe('');
    expect(await read('<html>')).toBe('');
  });

  test('is the file otherwise', async () => {
    expect(await read('{"success":true}')).toBeUndefined();
    expect(await read('PK', 'application/vnd.ms-excel')).toBeUndefined();
  });
});

test('packaged files are found relative to the page', () => {
  for (const start of ['', '/', './', '../../', '/../']) {
    expect(asset(`${start}media/svg/calendar.svg`)).toBe('./media/svg/calendar.svg');
  }
});

test('a double-click saves a file once, a later press once more', () => {
  vi.useFakeTimers();
  const saved: string[] = [];
  // A plain function is needed here, as an arrow function would not receive the clicked link as
  // this.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    saved.push(this.download);
  });
  const save = (fileName: string, text = 'Filed') => saveBlobAsFile(new Blob([text]), fileName);
  save('tasks.csv');
  save('tasks.csv');
  save('clients.csv');
  vi.advanceTimersByTime(2000);
  save('clients.csv');
  save('clients.csv', 'Completed');
  expect(saved).toEqual(['tasks.csv', 'clients.csv', 'clients.csv', 'clients.csv']);
  vi.useRealTimers();
  vi.restoreAllMocks();
});
