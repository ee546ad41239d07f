/** Changes after which callers need the stored record; all others are only told that it is stored. */
const TELLS_RECORD = [
  'post (tasks|leads)/tags',
  'post taskattachment',
  'post tasks/risk',
  'post (user|clients|projects|issues|invoice|invoice/zoho|zohobooks/invoices)',
  'post taskchecklist/template',
  'post invoicesettings(/entities)?',
  'put (projects|tasks/\\d+/status-constraints)',
];
const tellsRecord = new RegExp(`^(${TELLS_RECORD.join('|')})$`, 'i');

const ZONED = /^(\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(\.\d+)?)Z$/;

/** What is empty is null, and times in UTC don't name their zone. */
function bare(value: unknown): unknown {
  if (typeof value === 'string') return value ? value.replace(ZONED, '$1') : null;
  if (Array.isArray(value)) return value.length ? value.map(bare) : null;
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, bare(inner)]));
}

/** The answer of a server that gives what the screens must have and no more. */
export function strictAnswer(method: string, path: string, answer: unknown): unknown {
  const { success, model } = (answer ?? {}) as { success?: boolean; model?: unknown };
  if (method !== 'GET' && success && model !== undefined && !tellsRecord.test(`${method} ${path}`))
    return { success };
  return bare(answer) ?? answer;
}

/** Addresses that each server chooses for itself. */
export const isOwnChoice = (path: string): boolean => /^(notifications|servicepackages)(\/|$)/i.test(path);
