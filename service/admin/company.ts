import { needManage } from '../access/mayManage';
import type { Call } from '../http/call';
import { done, refuse, requireFields } from '../http/reply';
import { get, post, put, type Route } from '../http/router';
import { num, text } from '../http/values';

function shown(call: Call) {
  const { featureFlags: _, logoId: __, ...company } = call.company;
  return company;
}

function save(call: Call) {
  needManage(call, 'Company', 'Edit');
  const { body } = call;
  if (num(body.id) !== call.companyId) refuse('This is not your company.');
  requireFields(body, { name: 'Organization name' });
  const texts = ['registrationNumber', 'email', 'phone', 'description', 'address'] as const;
  call.tables.companies.update(call.companyId, {
    ...Object.fromEntries(texts.map((field) => [field, text(body[field])])),
    name: text(body.name).trim(),
    countryId: num(body.countryId) || undefined,
    stateId: num(body.stateId) || undefined,
  });
  return done();
}

async function saveLogo(call: Call) {
  needManage(call, 'Company', 'Edit');
  if (!/^image\/(png|jpeg)$/.test(call.file.type)) refuse('Please choose a PNG or JPEG image.');
  const old = call.company.logoId;
  call.tables.companies.update(call.companyId, { logoId: await call.store(call.file) });
  if (old) await call.services.files.remove(old);
  return done();
}

export const companyRoutes: Route[] = [
  get('company', shown),
  put('company', save),
  get('company/logo', (call) => ({
    logoUrl: call.company.logoId ? call.fileUrl(call.company.logoId, 'logo') : '',
  })),
  post('company/logo', saveLogo),
];
