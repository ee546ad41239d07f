/*
 * Serves the assets of a firm and the register of their movements in and out. Whether an asset is
 * in isn't stored with it: each listing works it out from the latest movement. A movement carries
 * its own client id, so a new one is checked against the asset, and a change of the asset's client
 * is copied to its movements. The sheet import finds client and asset by what the cells say and
 * hands over a `keep` for each good row instead of writing at once.
 */
import { sees, admins, may, anyone } from '../access/access';
import { deleteOwn } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { readFormDay, today } from '../http/days';
import { done, refuse, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { flag, idOrNull, num, text } from '../http/values';
import { mustName, named } from '../shared/named';
import { makeTemplate } from '../sheets/makeTemplate';
import { dayFault, readSheetDay } from '../sheets/sheetDay';
import { importWhole, readUpload } from '../sheets/readUpload';
import { fullNameOf } from '../shared/fullNameOf';
import { makeClientFinder } from './clients';
import type { Whole } from '../store/owned';
import type { AssetRow, RegisterRow } from './records';

const clientNames = (call: Call) =>
  new Map(call.tables.clients.of(call.companyId).map((c) => [c.id, c.name]));

/** Those of one client, or of all that the caller may see; an asset may have no client. */
function ofClient<T extends { clientId?: number | null }>(call: Call, rows: T[]): T[] {
  // A missing client, or 0, means no choice and leads to everything the caller may see.
  const wanted = num(call.query('clientId'));
  if (wanted) return rows.filter(({ clientId }) => clientId === call.client(wanted).id);
  const { onlyClients } = call;
  return onlyClients ? rows.filter(({ clientId }) => !clientId || onlyClients.has(clientId)) : rows;
}

/** The movement that was recorded last says whether an asset is in. */
function lastMovements(call: Call) {
  const last = new Map<number, RegisterRow>();
  // The dates are ISO texts, which sort as time does. The first movement of an asset is compared
  // with an empty text and so gets in; of two with the same moment the later in the table wins
  // because of `>=`.
  for (const row of call.tables.assetRegister.of(call.companyId))
    if (row.createdDate >= (last.get(row.assetId)?.createdDate ?? '')) last.set(row.assetId, row);
  return last;
}

function assets(call: Call) {
  // Both maps are built once for the whole list, so the names and movements aren't searched again
  // for each asset.
  const [names, last] = [clientNames(call), lastMovements(call)];
  return ofClient(call, call.tables.assets.of(call.companyId)).map((asset) => {
    const movement = last.get(asset.id);
    return {
      ...asset,
      clientName: names.get(asset.clientId ?? 0) ?? '',
      status: movement ? (movement.isIn ? 1 : 2) : null,
      isExpired: !!asset.expiryDate && asset.expiryDate < today(),
    };
  });
}

/**
 * The type leaves out `id` and `companyId`, so a form can set neither; the route for a new asset
 * adds the caller's firm. `before` is given only on a change and passes on the client the asset
 * has had.
 */
function readAsset(call: Call, before?: AssetRow): Whole<Omit<AssetRow, 'id' | 'companyId'>> {
  const { body } = call;
  requireFields(body, { assetName: 'Asset name' });
  return {
    assetName: text(body.assetName).trim(),
    clientId: named(call, 'clients', body.clientId, before?.clientId),
    expiryDate: readFormDay(body.expiryDate, 'The expiry date'),
    description: text(body.description),
  };
}

/**
 * Turns the table's order round, on the fresh array from `map`, so the table's own rows keep
 * theirs. An entry whose client or asset isn't found stays in the list with an empty name.
 */
function register(call: Call) {
  const names = clientNames(call);
  return ofClient(call, call.tables.assetRegister.of(call.companyId))
    .map((row) => ({
      ...row,
      clientName: names.get(row.clientId ?? 0) ?? '',
      assetName: call.tables.assets.get(row.assetId)?.assetName ?? '',
    }))
    .reverse();
}

/**
 * Shared by the form and the import. The stamp comes from the service and not from the request,
 * since `lastMovements` relies on `createdDate` to tell which movement is the latest.
 */
const recordedNow = (call: Call) => ({
  companyId: call.companyId,
  createdBy: fullNameOf(call.user),
  createdDate: new Date().toISOString(),
});

function addEntry(call: Call) {
  const { body, tables } = call;
  requireFields(body, { assetId: 'Asset', inOutDate: 'Date' });
  // The `!` relies on `mustName` having stopped at an asset that can't be found.
  const asset = tables.assets.get(mustName(call, 'assets', body.assetId))!;
  const clientId = idOrNull(body.clientId);
  // An asset without a client may hold null or nothing at all; `?? null` makes both equal to a
  // form without a client.
  if (clientId !== (asset.clientId ?? null)) refuse('This asset belongs to another client.');
  return done(
    tables.assetRegister.add({
      ...recordedNow(call),
      clientId,
      assetId: asset.id,
      isIn: flag(body.isIn),
      inOutDate: readFormDay(body.inOutDate, 'The date') ?? '',
      description: text(body.description),
    }),
  );
}

const MOST_ROWS = 500;
/**
 * The keys are the headings of the template and the values its sample row. `judge` reads the cells
 * in lower case and without the star, "In/Out *" as `in/out`, so a heading renamed here has to be
 * renamed there too.
 */
const REGISTER = {
  'Client *': 'C0001',
  'Asset *': 'Digital signature token',
  'In/Out *': 'In',
  'Date *': '15/04/2026',
  Description: 'Brought by the accountant',
};

function importRegister(call: Call) {
  const { tables } = call;
  const findClient = makeClientFinder(call);
  const known = tables.assets.of(call.companyId);
  const sheet = readUpload(call, MOST_ROWS, REGISTER);
  const judge = (cells: Record<string, string>) => {
    const client = findClient(cells.client);
    if (!client) return { error: 'The client is missing.' };
    // The name is sought within the row's client, so two clients may each have a "Digital
    // signature token". Upper and lower case count as the same.
    const asset = known.find(
      ({ clientId, assetName }) =>
        clientId === client.id && assetName?.toLowerCase() === cells.asset?.toLowerCase(),
    );
    if (!asset) return { error: `${client.name} has no asset "${cells.asset ?? ''}".` };
    const inOutDate = readSheetDay(cells.date);
    // A date that is written but unreadable gets its own message; the second one is for an empty
    // cell.
    if (!inOutDate) return dayFault(cells.date) ?? { error: 'The date is missing.' };
    // Blank or any other word stops here, so below "OUT" can simply be what isn't "in", and the
    // `!` there holds.
    if (!/^(in|out)$/i.test(cells['in/out'] ?? '')) return { error: 'In/Out has to be "In" or "Out".' };
    return {
      keep: () =>
        tables.assetRegister.add({
          ...recordedNow(call),
          clientId: client.id,
          assetId: asset.id,
          isIn: /^in$/i.test(cells['in/out']!),
          inOutDate,
          description: cells.description ?? '',
        }),
    };
  };
  return importWhole(sheet, judge);
}

export const assetRoutes: Route[] = [
  get('assets', sees(['Asset', 'AssetRegister'], admins), assets),
  post('assets', may('Asset', 'Create', admins), (call) =>
    done(call.tables.assets.add({ ...readAsset(call), companyId: call.companyId })),
  ),
  put('assets', may('Asset', 'Edit', admins), (call) => {
    const known = call.own(call.tables.assets, num(call.body.id));
    const { id } = known;
    // The asset is saved first, because its movements take the client id from the saved row.
    const asset = call.tables.assets.update(id, readAsset(call, known))!;
    // Its movements go along to another client.
    for (const entry of call.tables.assetRegister.of(call.companyId))
      if (entry.assetId === id) call.tables.assetRegister.update(entry.id, { clientId: asset.clientId });
    return done(asset);
  }),
  del('assets/{id}', may('Asset', 'Delete', admins), deleteOwn('assets')),
  get('assetRegister', sees(['Asset', 'AssetRegister'], admins), register),
  post('assetRegister', may('AssetRegister', 'Create', admins), addEntry),
  del('assetRegister/{id}', may('AssetRegister', 'Delete', admins), deleteOwn('assetRegister')),
  post('fileupload/assetregister', may('AssetRegister', 'Create', admins), importRegister),
  // A plain link outside the application, so there is no token with it.
  get('templates/asset-register-import.xlsx', anyone, () =>
    makeTemplate('AssetRegisterTemplate.xlsx', REGISTER, MOST_ROWS),
  ),
];
