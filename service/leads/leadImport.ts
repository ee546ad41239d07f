/*
 * Offers a sheet to fill in and turns the uploaded one into leads. Each row is checked by itself,
 * so faulty rows are reported with their reasons while the others are still imported. The example
 * row serves both the template and the reading of the upload, which keeps their columns the same.
 */
import { askedDigits } from '@/core/text/phoneDigits';
import { anyone } from '../access/access';
import type { Call } from '../http/call';
import { refuse } from '../http/reply';
import { get, post, type Route } from '../http/router';
import { storedDay } from '../http/days';
import { makeUserFinder } from '../admin/door';
import { makeFinder } from '../sheets/makeFinder';
import { makeTemplate } from '../sheets/makeTemplate';
import { dayFault, readSheetDay } from '../sheets/sheetDay';
import { importRows, readUpload } from '../sheets/readUpload';
import { COUNTRIES, STATES } from '../shared/fixedLists';
import { addsLeads } from './leads';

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

/**
 * Holds for the template and the upload alike.
 */
const MOST_ROWS = 500;
const INDIA = 1;

/** Keeps the good rows and names the others with their reasons. */
function importLeads(call: Call) {
  const { tables, companyId } = call;
  // Sorted because the first status is the one given to rows that name none.
  const statuses = tables.crmStatuses.of(companyId).sort((a, b) => a.order - b.order);
  const findStatus = makeFinder(statuses, { kind: 'status', name: ({ name }) => name });
  const findUser = makeUserFinder(call);
  const findCountry = makeFinder(COUNTRIES, { kind: 'country', name: ({ name }) => name });
  const findState = makeFinder(STATES, { kind: 'state', name: ({ name }) => name });
  // Numbers are compared by what askedDigits makes of them, both with the company's leads and
  // between rows.
  const known = new Set(tables.leads.of(companyId).map(({ mobile }) => askedDigits(mobile)));

  const { created, errors, unreadColumns } = importRows(
    readUpload(call, MOST_ROWS, EXAMPLE),
    false,
    (cells) => {
      const { name, mobile, email } = cells;
      const day = cells['next action date'];
      if (!name) return { error: 'The name is missing.' };
      if (askedDigits(mobile).length < 7) return { error: `"${mobile ?? ''}" is no mobile number.` };
      if (email && !/^\S+@\S+$/.test(email)) return { error: `"${email}" is no e-mail address.` };
      const status = findStatus(cells.status);
      const owner = findUser(cells.owner);
      const country = findCountry(cells.country);
      const state = findState(cells.state);
      // The states are those of India.
      const countryId = country?.id ?? (state && INDIA);
      // A state without a country implies India, so "Tamil Nadu" with an empty country is stored
      // with country 1; next to another country it is an error.
      if (state && countryId !== INDIA) return { error: `${cells.state} is no state of ${cells.country}.` };
      const fault = dayFault(day);
      if (fault) return fault;
      if (known.has(askedDigits(mobile)))
        return { error: `There is a lead with the mobile number ${mobile} already.` };
      // Noted only after all checks have passed. A second row with the same number is refused, but
      // a faulty row does not block a correct one further down.
      known.add(askedDigits(mobile));
      // The row is not stored here; the write is handed back as a function for importRows to run.
      const keep = () =>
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
          countryId,
          stateId: state?.id,
          // Those of nobody are there for the callers to ask for.
          ownerUserId: owner?.id ?? null,
          statusId: status?.id ?? statuses[0]?.id ?? 0,
          nextAction: cells['next action'],
          nextActionDate: storedDay(readSheetDay(day)),
          lastUpdatedDate: new Date().toISOString(),
          tagIds: [],
        });
      return { keep };
    },
  );
  const texts = errors.map(({ row, message }) => `Row ${row}: ${message}`);
  // Refuses only if there were errors and no row got through. With at least one lead created the
  // errors go along with the success.
  if (!created && texts.length) refuse('No lead was imported.', { errors: texts, unreadColumns });
  return {
    success: true,
    errors: texts,
    unreadColumns,
    message: `${created} leads imported, ${texts.length} rows with errors.`,
  };
}

export const leadImportRoutes: Route[] = [
  // A plain link outside the application, so there is no token with it.
  get('templates/leads-import.xlsx', anyone, () => makeTemplate('LeadsTemplate.xlsx', EXAMPLE, MOST_ROWS)),
  post('fileupload/leads', addsLeads, importLeads),
];
