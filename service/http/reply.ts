/** An answer other than a plain 200 with JSON: another status, or bytes of a file. */
export class Reply {
  constructor(
    readonly status: number,
    readonly body?: unknown,
    readonly headers: Record<string, string> = {},
  ) {}
}

/** Thrown by an operation to end the call with this answer. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: unknown,
  ) {
    super(`refused with ${status}`);
  }
}

export function done(model?: unknown, extra: Record<string, unknown> = {}) {
  return model === undefined ? { success: true, ...extra } : { success: true, model, ...extra };
}

/** The usual refusal: status 200, told apart by `success`. Callers look for the reason in one of three fields. */
export function refused(reason: string | string[], extra: Record<string, unknown> = {}) {
  const message = typeof reason === 'string' ? reason : undefined;
  return { success: false, errorMessage: reason, error: reason, message, ...extra };
}

export function refuse(message: string | string[], extra: Record<string, unknown> = {}): never {
  throw new Refusal(200, refused(message, extra));
}

/** The form marks the field at fault. */
export const refuseField = (field: string, message: string): never =>
  refuse(message, { errors: { [field]: [message] } });

/**
 * For a record that is sent whole: whoever read an older state would undo what others have stored since. Those that
 * don't tell when theirs was changed are taken at their word. `RECORD_CHANGED` says that another try can follow.
 */
export function refuseOlder(sent: unknown, changedDate: string) {
  const stampOf = (date: string) => date.replace(/Z$/, '');
  if (typeof sent === 'string' && sent && stampOf(sent) !== stampOf(changedDate))
    refuse('Someone else has changed this at the same moment. Please save again.', {
      errorCode: 'RECORD_CHANGED',
    });
}

/** A reason that is given here is shown, also by screens that otherwise say nothing of a failure. */
export function notFound(reason?: string): never {
  throw new Refusal(404, refused(reason ?? 'Not found.', reason ? { errors: { record: [reason] } } : {}));
}

export function forbidden(): never {
  throw new Refusal(403, refused('You may not do this.', { errorCode: 'NotAllowed' }));
}

/** 400 with one message for each missing field. */
export function requireFields(body: Record<string, unknown>, labels: Record<string, string>) {
  const errors: Record<string, string[]> = {};
  for (const [field, label] of Object.entries(labels)) {
    const value = body[field];
    if (value === undefined || value === null || (typeof value === 'string' && !value.trim()))
      errors[field] = [`${label} is required.`];
  }
  if (Object.keys(errors).length) throw new Refusal(400, { success: false, errors });
}
