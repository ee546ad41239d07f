import type { LanguageCode } from './languages';
import type { AllowedDifferences } from './compareCatalogues';

/** Keys that a language knowingly leaves to English, or holds on its own. */
export const allowedDifferences: Partial<Record<LanguageCode, AllowedDifferences>> = {};
