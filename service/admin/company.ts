/*
 * Shows and saves the caller's own firm and its logo. The firm comes from the call and not from
 * the request, so a body can't direct the change at another one. The logo is a stored file that
 * the firm's row points to by id, and it has its own routes.
 */
import { signedIn, may, admins } from '../access/access';
import type { Call } from '../http/call';
import { done, refuse, requireFields } from '../http/reply';
import { get, post, put, type Route } from '../http/router';
import { num, text } from '../http/values';

function shown(call: Call) {
  // Flags and the logo's id are taken out of the reply; the logo is asked for by a route that
  // gives its address.
  const { featureFlags: _, logoId: __, ...company } = call.company;
  return company;
}

function save(call: Call) {
  const { body } = call;
  if (num(body.id) !== call.companyId) refuse('This is not your company.');
  requireFields(body, { name: 'Organization name' });
  const texts = ['registrationNumber', 'email', 'phone', 'description', 'address'] as const;
  // A country or state that reads as 0 is stored as undefined, not as an id.
  call.tables.companies.update(call.companyId, {
    ...Object.fromEntries(texts.map((field) => [field, text(body[field])])),
    name: text(body.name).trim(),
    countryId: num(body.countryId) || undefined,
    stateId: num(body.stateId) || undefined,
  });
  return done();
}

async function saveLogo(call: Call) {
  if (!/^image\/(png|jpeg)$/.test(call.file.type)) refuse('Please choose a PNG or JPEG image.');
  const old = call.company.logoId;
  // The new file is stored before the row points to it, and the old one goes last. If storing
  // fails, the firm still has its old logo.
  call.tables.companies.update(call.companyId, { logoId: await call.store(call.file) });
  if (old) call.services.files.remove(old);
  return done();
}

export const companyRoutes: Route[] = [
  get('company', signedIn, shown),
  put('company', may('Company', 'Edit', admins), save),
  get('company/logo', signedIn, (call) => ({
    logoUrl: call.company.logoId ? call.fileUrl(call.company.logoId, 'logo') : '',
  })),
  post('company/logo', may('Company', 'Edit', admins), saveLogo),
];
