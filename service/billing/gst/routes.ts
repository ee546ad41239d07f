/*
 * Serves the GST returns GSTR1 and GSTR3B as workbooks. Both routes share one handler: it turns
 * away callers who see only some clients, reads the return period, then the supplies of that
 * period, and hands these to the sheet builder of the return asked for.
 */
import { leaders, sees } from '../../access/access';
import type { Call } from '../../http/call';
import { refuse } from '../../http/reply';
import { get, type Route } from '../../http/router';
import { makeWorkbook, type WorkbookSheet } from '../../sheets/makeWorkbook';
import { readSellers } from './sellers';
import { gstr1Sheets } from './gstr1';
import { gstr3bSheets } from './gstr3b';
import { readSupplies, type Supplies } from './readSupplies';
import { readReturnPeriod } from './returnPeriod';

const answerWith =
  (name: string, sheetsOf: (read: Supplies, call: Call) => WorkbookSheet[]) => (call: Call) => {
    // What they may not see would be missing in the return, without a sign.
    if (call.onlyClients) refuse('Only users who see all clients can make returns.');
    // Read once, so that the file name and the supplies can't speak of different periods.
    const period = readReturnPeriod(call);
    return makeWorkbook(`${name}-${period.code}.xlsx`, sheetsOf(readSupplies(call, period), call));
  };

export const gstRoutes: Route[] = [
  get(
    'invoice/gstr1',
    sees('Invoice', leaders),
    answerWith('GSTR1', (read, call) => gstr1Sheets(read, readSellers(call).all)),
  ),
  get('invoice/gstr3b', sees('Invoice', leaders), answerWith('GSTR3B', gstr3bSheets)),
];
