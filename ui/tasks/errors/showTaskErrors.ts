import { showErrorMessages } from '@/core/http/showErrorMessages';

/** The messages of a refused task operation: one toast for each of a list, one for a text, else the fallback. */
export const showTaskErrors = (errorMessage: unknown, fallback: string): void =>
  showErrorMessages(
    typeof errorMessage === 'string' || Array.isArray(errorMessage) ? errorMessage : undefined,
    fallback,
  );
