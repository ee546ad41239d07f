/*
 * Checks how portal addresses are read: which may be opened and where they lead, which GST pages
 * are the login or lie behind it, and which addresses share a saved one's portal. The functions
 * under test keep no state, so the order of the cases is free.
 */
import { expect, it } from 'vitest';
import {
  GST_LOGIN_URL,
  isGstAuthenticatedPage,
  isGstLoginPage,
  isSamePortal,
  portalTarget,
} from './portalAddress';

it.each([
  ['gst.gov.in', GST_LOGIN_URL, true, 'gst.gov.in'],
  [' HTTPS://www.gst.gov.in/?a=1#b ', GST_LOGIN_URL, true, 'gst.gov.in'],
  ['https://services.gst.gov.in', 'https://services.gst.gov.in/', true, 'services.gst.gov.in'],
  ['www.gst.gov.in/help', 'https://www.gst.gov.in/help', true, 'gst.gov.in'],
  ['notgst.gov.in', 'https://notgst.gov.in/', false, 'notgst.gov.in'],
  ['https://gst.gov.in.example', 'https://gst.gov.in.example/', false, 'gst.gov.in.example'],
  ['www.mca.gov.in/x y', 'https://www.mca.gov.in/x%20y', false, 'mca.gov.in'],
])('opens %j at %s', (text, launchUrl, isGst, host) => {
  expect(portalTarget(text)).toEqual({ launchUrl, isGst, host });
});

it.each(['', '  ', 'http://gst.gov.in', 'ftp://gst.gov.in', 'https://', 'a b c'])(
  'opens nothing for %j',
  (text) => {
    expect(portalTarget(text)).toBeUndefined();
  },
);

// Slashes at the end are cut, and query and hash are no part of the path. `/auth` must be a whole
// segment, which `/authenticate` is not.
it.each([
  [GST_LOGIN_URL, true, false],
  [`${GST_LOGIN_URL}//?x#y`, true, false],
  ['https://return.gst.gov.in/services/login', false, false],
  ['http://services.gst.gov.in/services/login', false, false],
  ['https://services.gst.gov.in/services/auth', false, true],
  ['https://return.gst.gov.in/returns/auth/dashboard', false, true],
  ['https://services.gst.gov.in/services/authenticate', false, false],
  ['https://example.com/auth/', false, false],
])('knows the kind of %s', (address, isLogin, isSignedIn) => {
  expect([isGstLoginPage(address), isGstAuthenticatedPage(address)]).toEqual([isLogin, isSignedIn]);
});

// `services.gst.gov.in` has the parent `gst.gov.in`, three names, so `return.gst.gov.in` matches.
// The parent of `mca.gov.in` has only two, so the host itself must match.
it.each([
  [GST_LOGIN_URL, 'https://return.gst.gov.in/returns/auth/sign', true],
  ['www.mca.gov.in', 'https://mca.gov.in/', true],
  ['www.mca.gov.in', 'https://www.tdscpc.gov.in/', false],
  ['bank.example', 'https://other.example/', false],
  ['bank.example', 'http://bank.example/', false],
  ['eportal.incometax.gov.in', 'https://incometax.gov.in.example/', false],
])('a log-in for %s: %s is the same portal: %s', (saved, address, isSame) => {
  expect(isSamePortal(saved, address)).toBe(isSame);
});
