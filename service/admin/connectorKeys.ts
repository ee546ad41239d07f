/*
 * Makes, lists and revokes the keys of a firm's connectors. The key itself leaves in the reply to
 * its creation, while the table keeps a hash and a short prefix, so a lost key can't be shown
 * again.
 */
import { sees, admins, may } from '../access/access';
import { createHash, randomBytes } from 'node:crypto';
import type { Call } from '../http/call';
import { Refusal, refused, requireFields } from '../http/reply';
import { del, get, post, type Route } from '../http/router';
import { text } from '../http/values';
import type { ConnectorKeyRow } from './records';

const shown = ({ keyHash: _, companyId: __, ...key }: ConnectorKeyRow) => key;

/** The only reply that holds the whole key. */
function create(call: Call) {
  requireFields(call.body, { name: 'Name' });
  const expiresOn = text(call.body.expiresOn) || null;
  // The test is negated so that an unreadable date, which gives NaN, is refused as well. A date
  // without a time means midnight UTC, so today's date has already passed.
  if (expiresOn && !(Date.parse(expiresOn) > Date.now()))
    throw new Refusal(422, refused('The key would have expired already.'));
  // 24 random bytes give 32 characters, so a key has 36 with its prefix. The 8 that are kept
  // readable are "kvk_" and 4 random ones.
  const apiKey = `kvk_${randomBytes(24).toString('base64url')}`;
  call.tables.connectorKeys.add({
    companyId: call.companyId,
    name: text(call.body.name).trim(),
    keyPrefix: apiKey.slice(0, 8),
    keyHash: createHash('sha256').update(apiKey).digest('hex'),
    createdDate: new Date().toISOString(),
    lastUsedOn: null,
    expiresOn,
    isActive: true,
  });
  return { apiKey, expiresOn };
}

function revoke(call: Call) {
  const { id } = call.own(call.tables.connectorKeys, call.id());
  // The row stays and is still listed, now as inactive.
  call.tables.connectorKeys.update(id, { isActive: false });
  return { id };
}

export const connectorKeyRoutes: Route[] = [
  get('McpApiKeys', sees('Company', admins), (call) =>
    call.tables.connectorKeys.of(call.companyId).map(shown),
  ),
  post('McpApiKeys', may('Company', ['Create', 'Edit'], admins), create),
  del('McpApiKeys/{id}', may('Company', ['Edit', 'Delete'], admins), revoke),
];
