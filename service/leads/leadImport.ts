import type { Call } from '../http/call';
import { refuse } from '../http/reply';
import { get, open, post, type Route } from '../http/router';
import { storedDay } from '../http/days';
import { makeTemplate } from '../sheets/makeTemplate';
import { readSheetDay } from '../sheets/readSheet';
import { importRows, readUpload } from '../sheets/readUpload';
import { COUNTRIES, STATES } from '../sample/fixedLists';
import { fullNameOf } from '../store/fullNameOf';

const EXAMPLE = {
  'Name *': 'Annai Silks',
  'Contact Person': 'Uma Ganesan',
  'Mobile *': '+919000090001',
  Email: 'accounts@annai.example',
  Website: '',
  Purpose: 'GST registration',
  Address: '12, Gandhi Road, Chennai',
  Language: 'Tamil',
  Country: 'India',
  State: 'Tamil Nadu',
  Status: 'New Enquiry',
  Owner: '',
  'Next Action': 'Call back',
  'Next Action Date': '',
};

const finder = <T extends { id: number }>(
  list: readonly T[],
  namesOf: (row: T) => (string | null | undefined)[],
) => {
  const ids = new Map(
    list.flatMap((row) => namesOf(row).map((name) => [name?.trim().toLowerCase(), row.id] as const)),
  );
  return (name: string | undefined) => (name ? ids.get(name.toLowerCase()) : undefined);
};

const digits = (phone: string | null | undefined) => (phone ?? '').replace(/\D/g, '');

/** Keeps the good rows and names the others with their reasons. */
function importLeads(call: Call) {
  const { tables, companyId } = call;
  const statuses = tables.crmStatuses.of(companyId).sort((a, b) => a.order - b.order);
  const findStatus = finder(statuses, ({ name }) => [name]);
  const findUser = finder(tables.users.of(companyId), (user) => [user.userName, fullNameOf(user)]);
  const findCountry = finder(COUNTRIES, ({ name }) => [name]);
  const findState = finder(STATES, ({ name }) => [name]);
  const known = new Set(tables.leads.of(companyId).map(({ mobile }) => digits(mobile)));

  const { created, errors } = importRows(readUpload(call, 5000), false, (cells) => {
    const { name, mobile, email, status, owner, country, state } = cells;
    const day = cells['next action date'];
    if (!name) return { error: 'The name is missing.' };
    if (digits(mobile).length < 7) return { error: `"${mobile ?? ''}" is no mobile number.` };
    if (email && !/^\S+@\S+$/.test(email)) return { error: `"${email}" is no e-mail address.` };
    if (status && !findStatus(status)) return { error: `There is no status "${status}".` };
    if (owner && !findUser(owner)) return { error: `There is no user "${owner}".` };
    if (country && !findCountry(country)) return { error: `There is no country "${country}".` };
    if (day && !readSheetDay(day)) return { error: `"${day}" is no date.` };
    if (known.has(digits(mobile)))
      return { error: `There is a lead with the mobile number ${mobile} already.` };
    known.add(digits(mobile));
    return () =>
      tables.leads.add({
        companyId,
        name,
        mobile,
        email,
        contactPerson: cells['contact person'],
        website: cells.website,
        purpose: cells.purpose,
        address: cells.address,
        language: cells.language,
        countryId: findCountry(country),
        stateId: findState(state),
        ownerUserId: findUser(owner) ?? call.user.id,
        statusId: findStatus(status) ?? statuses[0]?.id ?? 0,
        nextAction: cells['next action'],
        nextActionDate: storedDay(readSheetDay(day ?? '')),
        lastUpdatedDate: new Date().toISOString(),
        tagIds: [],
      });
  });
  const texts = errors.map(({ row, message }) => `Row ${row}: ${message}`);
  if (!created && texts.length) refuse('No lead was imported.', { errors: texts });
  return {
    success: true,
    errors: texts,
    message: `${created} leads imported, ${texts.length} rows with errors.`,
  };
}

export const leadImportRoutes: Route[] = [
  // A plain link outside the application, so there is no token with it.
  open(get('templates/leads-import.xlsx', () => makeTemplate('LeadsTemplate.xlsx', EXAMPLE))),
  post('fileupload/leads', importLeads),
];
