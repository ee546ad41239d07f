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

export function succeeded(body: { success?: boolean } | null | undefined): boolean {
  return body?.success === true;
}
