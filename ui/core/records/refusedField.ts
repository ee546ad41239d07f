import type { ApiEnvelope } from '../http/apiEnvelope';
import { listErrorMessages, reasonsShownByField } from '../http/showErrorMessages';

export interface RefusedField {
  field: string;
  text: string;
}

/** The first field that the server names in its refusal of a record, with its reason. */
export function refusedField(body: Pick<ApiEnvelope, 'errors'> | null | undefined): RefusedField | undefined {
  const [name, reasons] = Object.entries(body?.errors ?? reasonsShownByField() ?? {})[0] ?? [];
  const text = listErrorMessages(reasons).join(' ');
  return name && text ? { field: name.charAt(0).toLowerCase() + name.slice(1), text } : undefined;
}
