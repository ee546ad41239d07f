import { isAxiosError } from 'axios';
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { serverTextKey } from '@/catalogue/serverTextKey';
import type { TextKey } from '@/catalogue/textKey';
import { showErrorToast } from '@/core/feedback/toasts';

/** The text for a failed operation on call lists. */
export function getLeadCallErrorKey(error: unknown): TextKey {
  const body = isAxiosError<{ errorCode?: string } | undefined>(error) ? error.response?.data : undefined;
  return serverTextKey('leadCalls.errors.', body?.errorCode || 'Generic');
}

export function useLeadCallErrors(): (error: unknown) => void {
  const { t } = useTranslation();
  return useCallback((error) => showErrorToast(t(getLeadCallErrorKey(error))), [t]);
}
