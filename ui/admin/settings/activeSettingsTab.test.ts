/*
 * Checks which tab a query opens: a known key, matched by exact case, then invoice for a non-empty
 * Zoho answer, else the first.
 */
import { expect, test } from 'vitest';
import { activeSettingsTab } from './activeSettingsTab';

test.each([
  ['', 'company'],
  ['tab=users&zoho=success', 'users'],
  ['tab=Users', 'company'],
  ['zoho=success', 'invoice'],
  ['tab=gone&zohobooks=failed', 'invoice'],
  ['zoho=', 'company'],
])('?%s opens %s', (query, tab) => {
  expect(activeSettingsTab(['company', 'users', 'invoice'], new URLSearchParams(query))).toBe(tab);
});
