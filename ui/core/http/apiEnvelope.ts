export type ErrorMessage = string | string[] | Record<string, string>;

/** The reply body of changing calls and of a few reads. Only `success === true` counts as done. */
export interface ApiEnvelope<M = unknown, C = unknown> {
  success?: boolean;
  model?: M;
  errorMessage?: ErrorMessage | null;
  error?: string | null;
  message?: string | null;
  errors?: Record<string, string[]> | null;
  errorCode?: string | null;
  constraints?: C[] | null;
  code?: string | null;
  /** Set here, not by the server: the answer got lost, and the record may be stored nevertheless. */
  isInDoubt?: boolean;
}

/** What is said when nobody knows whether it was stored: "failed" would be untrue. */
export const doubtIn = (body: ApiEnvelope | null | undefined): string | undefined =>
  body?.isInDoubt ? (body.error ?? undefined) : undefined;

export function succeeded(body: { success?: boolean } | null | undefined): boolean {
  return body?.success === true;
}
