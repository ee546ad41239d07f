/*
 * Changes one valid request a field at a time and checks the key, the kept values or the reason
 * for refusal.
 */
import { expect, it } from 'vitest';
import { parsePortalRequest } from './parsePortalRequest';

const request = {
  clientId: 12,
  clientName: 'Zido',
  credentialName: 'GST',
  url: 'gst.gov.in',
  userName: 'u',
  password: 'p',
};

it.each([
  [{ credentialId: 'ab c/1' }, '12:ab_c_1'],
  [{ credentialId: 0 }, '12:0'],
  [{ credentialId: null }, '12:gst.gov.in'],
  [{ url: 'https://www.gst.gov.in/' }, '12:gst.gov.in'],
  [{ url: 'https://www.mca.gov.in' }, '12:mca.gov.in'],
  [{ clientId: -1.5, credentialId: 'é' }, '-1.5:_'],
])('keys the window of %o with %s', (change, key) => {
  expect(parsePortalRequest({ ...request, ...change })).toMatchObject({ key });
});

// A log-in is kept whole or not at all, and an unusable task is dropped without refusing the
// request.
it.each([
  [{}, { canAutoLogin: true, userName: 'u', password: 'p' }],
  [{ password: '' }, { canAutoLogin: false, userName: '', password: '' }],
  [{ password: undefined }, { canAutoLogin: false, userName: '' }],
  [{ url: 'mca.gov.in' }, { canAutoLogin: false, userName: '', password: '' }],
  [{ taskId: 7 }, { taskId: 7 }],
  [{ taskId: '7' }, { taskId: undefined }],
  [{ taskId: 2 ** 53 }, { taskId: undefined }],
])('keeps of %o what can be used', (change, parsed) => {
  expect(parsePortalRequest({ ...request, ...change })).toMatchObject(parsed);
});

// The long texts are one character over their limits of 300 and 2000.
it.each([
  ['a text', 'invalid-request'],
  [{ ...request, clientId: '12' }, 'invalid-request'],
  [{ ...request, clientId: NaN }, 'invalid-request'],
  [{ ...request, clientName: 'x'.repeat(301) }, 'invalid-request'],
  [{ ...request, credentialName: '' }, 'invalid-request'],
  [{ ...request, url: 'x'.repeat(2001) }, 'invalid-request'],
  [{ ...request, url: 'http://gst.gov.in' }, 'not-https-url'],
  [{ ...request, url: ' ' }, 'not-https-url'],
])('refuses %o', (bad, reason) => {
  expect(parsePortalRequest(bad)).toBe(reason);
});
