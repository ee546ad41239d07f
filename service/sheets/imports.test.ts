// @vitest-environment node
import { expect, it } from 'vitest';
import writeWorkbook from 'write-excel-file/node';
import type { Client } from '@/core/types/client';
import type { Lead } from '@/core/types/lead';
import { startForTest } from '../startForTest';
import { readSheetDay } from './sheetDay';

// A time after an ISO day is cut off first. Then three groups of digits must stand apart: "15/4"
// has two and "46000" one, so neither reaches readDay, while "31/02/2027" passes this test and is
// left for readDay to refuse.
it.each([
  ['31/01/2027', '2027-01-31'],
  ['1.2.2028', '2028-02-01'],
  ['15/4/26', '2026-04-15'],
  ['15-04-2026', '2026-04-15'],
  ['2028-02-29', '2028-02-29'],
  ['2026-04-15 00:00:00', '2026-04-15'],
  ['15/4', undefined],
  ['1.4', undefined],
  ['150426', undefined],
  ['46000', undefined],
  ['15/04/0226', undefined],
  ['31/02/2027', undefined],
  ['12/25/2026', undefined],
  ['99/99/2026', undefined],
  ['2027-02-29', undefined],
  ['2026', undefined],
  ['soon', undefined],
  ['', undefined],
])('reads the date cell "%s" as %s', (cell, day) => expect(readSheetDay(cell)).toBe(day));

it('takes each row as it is meant or names it, and says how many it took', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const send = async (path: string, rows: string[][]) => {
    const form = new FormData();
    const bytes = await writeWorkbook(rows).toBuffer();
    form.append('file', new Blob([new Uint8Array(bytes)]), 'sheet.xlsx');
    return (await ask('POST', path, form, token)).body;
  };
  const get = async <T>(path: string) => (await ask<T>('GET', path, undefined, token)).body;

  // The two Twin Traders differ by their codes, so both are clients of their own. The four Solo
  // rows, in whatever case, come down to one client.
  const clients = [
    ['Name *', 'Code', 'Priority', 'GSTIN'],
    ['Twin Traders', 'T-1', 'Low', '33abcde1234f1z5'],
    ['Twin Traders', 'T-2', ''],
    ['Solo', '', ''],
    ['solo', '', ''],
    ['Solo', '', ''],
    ['Solo', 'S-1', ''],
  ];
  // Created are T-1, T-2 and one Solo; the other three Solo rows count as skipped.
  expect(await send('fileupload/clients', clients)).toMatchObject({ success: true, created: 3, skipped: 3 });
  // Sending the same sheet again must add nothing: all six rows are known by now.
  expect(await send('fileupload/clients', clients)).toMatchObject({ success: true, created: 0, skipped: 6 });
  const stored = await get<Client[]>('clients');
  // The code stands in the last of the Solo rows alone and must not get lost among the skipped
  // ones.
  expect(stored.find(({ name }) => name === 'Solo')).toMatchObject({ code: 'S-1' });
  // The GSTIN was typed in small letters and is kept in capitals; its first two digits, 33, become
  // the stateId.
  const twins = stored.filter(({ name }) => name === 'Twin Traders');
  // Its invoices name the state.
  expect(twins[0]).toMatchObject({ gstin: '33ABCDE1234F1Z5', countryId: 1, stateId: 33 });
  // T-2 left its priority empty, which is stored as high.
  expect(twins.map(({ code, priority }) => [code, priority])).toEqual([
    ['T-1', 'low'],
    ['T-2', 'high'],
  ]);
  // Both faults come back in one reply, so a sheet can be corrected in one go. Rows are numbered
  // as in the spreadsheet: the headings are row 1, the first client row 2.
  expect(
    await send('fileupload/clients', [
      ['Name', 'Code', 'Priority'],
      ['New', '', 'Urgent'],
      ['Other', 'T-1', ''],
    ]),
  ).toMatchObject({
    success: false,
    errorMessage: [
      'Row 2: "Urgent" is no priority. Write High, Medium or Low.',
      'Row 3: The code T-1 belongs to Twin Traders.',
    ],
  });

  // The bare name fits two clients and is a fault, whereas the code T-2 names one. "uma" is the
  // same contact as "Uma", so row 4 is skipped.
  const contacts = [
    ['Client *', 'Contact Person *'],
    ['Twin Traders', 'Uma'],
    ['T-2', 'Uma'],
    ['T-2', 'uma'],
  ];
  // The dry run has to come first: it reports the same valid, skipped and faulty rows but keeps
  // none, so the real run after it still finds Uma new and creates her.
  for (const [dryRun, created] of [
    [true, 0],
    [false, 1],
  ])
    expect(await send(`ClientContact/bulk?dryRun=${dryRun}`, contacts)).toMatchObject({
      valid: 1,
      created,
      skipped: 1,
      errors: [{ row: 2, message: 'There are several clients of this name; write the code.' }],
    });

  // Nobody is offered a client that was switched off for a new task.
  await ask('PUT', `clients/${twins[0]!.id}/status`, { isActive: false }, token);
  // With T-1 switched off, the name Twin Traders fits T-2 alone and is no longer ambiguous, so the
  // first row goes in. The second names the inactive client by its code and fails.
  const tasks = [
    ['Title *', 'Client'],
    ['Audit', 'Twin Traders'],
    ['Audit', 'T-1'],
  ];
  await send('TaskBulkUpload', tasks);
  // The newest upload stands first in the list, so place 0 is the one just sent.
  expect((await get<object[]>('TaskBulkUpload'))[0]).toMatchObject({
    successCount: 1,
    message: expect.stringContaining('There is no active client "T-1".'),
  });
  // The corrected sheet brings the rows that went in along.
  await send('TaskBulkUpload', [...tasks.slice(0, 2), ['Audit', 'Solo']]);
  // The row for Twin Traders is refused as a repetition, and the one success is the new row for
  // Solo.
  expect((await get<object[]>('TaskBulkUpload'))[0]).toMatchObject({
    successCount: 1,
    message: 'Row 2: This task is there already, and still open.',
  });
  // The same for somebody else, or about something else, is another task.
  await send('TaskBulkUpload', [
    ['Title *', 'Client', 'Assignee', 'Description'],
    ['Audit', 'Twin Traders', 'meera', ''],
    ['Audit', 'Twin Traders', '', 'Of the branch'],
  ]);
  // Title and client match the open task in both rows; the assignee alone, or the description
  // alone, is enough to make them differ.
  expect((await get<object[]>('TaskBulkUpload'))[0]).toMatchObject({ successCount: 2, failedCount: 0 });

  // Each row after the first has one fault of its own. The last repeats the number of the first,
  // written with country code and spaces, so numbers have to be compared by more than their text.
  const leads = [
    ['Name', 'Mobile', 'Country', 'State', 'Next Action Date', 'GST No'],
    ['Good', '9000000001', '', 'Tamil Nadu', '25/12/2026'],
    ['Nowhere', '9000000002', 'India', 'Atlantis', ''],
    ['Abroad', '9000000003', 'Singapore', 'Kerala', ''],
    ['American', '9000000004', '', '', '12/25/2026'],
    ['Again', '+91 90000 00001', '', '', ''],
  ];
  // Unlike the clients above, leads are taken row by row: the reply is a success although four
  // rows failed, and the column it doesn't know is named, not refused.
  expect(await send('fileupload/leads', leads)).toMatchObject({
    success: true,
    errors: [
      'Row 3: There is no state "Atlantis".',
      'Row 4: Kerala is no state of Singapore.',
      'Row 5: "12/25/2026" is no date. Write it as DD/MM/YYYY.',
      'Row 6: There is a lead with the mobile number +91 90000 00001 already.',
    ],
    unreadColumns: ['GST No'],
  });
  const good = (await get<Lead[]>('leads')).find(({ name }) => name === 'Good');
  // The country cell was empty; countryId 1 follows from the state.
  expect(good).toMatchObject({ countryId: 1, state: 'Tamil Nadu', nextActionDate: '2026-12-25T00:00:00' });
  // Mobile is missing here too, but with neither rows nor unknown headings readUpload passes over
  // the missing columns and reports the empty sheet.
  expect(await send('fileupload/leads', [['Name']])).toMatchObject({
    message: 'The spreadsheet has no rows.',
  });
});

// The second value lists the columns that the template marks with a star, in its order and without
// the star.
it.each([
  ['fileupload/clients', 'Name'],
  ['fileupload/leads', 'Name, Mobile'],
  ['fileupload/assetregister', 'Client, Asset, In/Out, Date'],
  ['ClientContact/bulk', 'Client, Contact Person'],
  ['ClientCredentialManager/bulk', 'Client, Portal, User Name, Password'],
  ['TaskBulkUpload', 'Title'],
])('tells %s once of the columns that a sheet lacks', async (path, missing) => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const row = (place: number) => ['New', `${place}`, 'Kept for the client'];
  // "Client Name" matches neither "Client" nor "Name", since headings are compared whole. Three
  // rows follow, yet the lack is told once and not for each of them.
  const rows = [['Client Name', 'Code', 'Email', 'Phone', 'Description'], row(1), row(2), row(3)];
  const form = new FormData();
  form.append('file', new Blob([new Uint8Array(await writeWorkbook(rows).toBuffer())]), 'sheet.xlsx');
  expect((await ask('POST', path, form, token)).body).toMatchObject({
    success: false,
    errorMessage: expect.stringContaining(`These are missing: ${missing}.`),
  });
});

// The example row is dropped because all its cells still equal the template's, and the formatted
// but empty rows below it hold no text, so no row is left.
it.each([
  ['TaskBulkUpload/Template', 'TaskBulkUpload'],
  ['templates/clients-import.xlsx', 'fileupload/clients'],
  ['templates/leads-import.xlsx', 'fileupload/leads'],
  ['templates/asset-register-import.xlsx', 'fileupload/assetregister'],
  ['ClientContact/bulk/template', 'ClientContact/bulk'],
  ['ClientCredentialManager/bulk/template', 'ClientCredentialManager/bulk'],
])('takes nothing from the untouched template %s', async (template, path) => {
  const { service, ask, signIn } = await startForTest();
  const { token } = await signIn();
  const headers = { authorization: `Bearer ${token}` };
  const form = new FormData();
  const reply = await fetch(`${service.url}/api/${template}`, { headers });
  form.append('file', new Blob([await reply.arrayBuffer()]), 'sheet.xlsx');
  const { body } = await ask('POST', path, form, token);
  expect(body).toMatchObject({ success: false, message: 'The spreadsheet has no rows.' });
});
