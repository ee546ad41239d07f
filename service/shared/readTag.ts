import type { Call } from '../http/call';
import { refuse, requireFields } from '../http/reply';
import { text } from '../http/values';
import type { Owned } from '../store/owned';
import type { Rows } from '../store/Table';

/** Name and colour of a new or, with its id, of a changed tag; no two of a firm bear the same name. */
export function readTag<T extends Owned & { name: string }>(call: Call, tags: Rows<T>, ownId = 0) {
  requireFields(call.body, { name: 'Tag name' });
  const name = text(call.body.name).trim();
  const isTaken = tags
    .of(call.companyId)
    .some((tag) => tag.id !== ownId && tag.name.toLowerCase() === name.toLowerCase());
  if (isTaken) refuse('A tag with this name exists already.');
  return { name, colorCode: text(call.body.colorCode) || '#6c757d' };
}
