/*
 * Turns failures of call list requests into texts for the user and recognises the one that means
 * the lead no longer exists.
 */
import { isAxiosError, type AxiosError } from 'axios';
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { serverTextKey } from '@/catalogue/serverTextKey';
import type { TextKey } from '@/catalogue/textKey';
import { showErrorToast } from '@/core/feedback/toasts';
import { isLostAnswer } from '@/core/http/requestIds';

type Coded = { errorCode?: string } | undefined;
/**
 * An axios error has its code in the body of the response, and none if no response came; anything
 * else is read as carrying the code itself.
 */
const codeOf = (error: unknown): string | undefined =>
  (isAxiosError<Coded>(error) ? error.response?.data : (error as Coded))?.errorCode;

/** The text for a failed operation on call lists. */
export const getLeadCallErrorKey = (error: unknown): TextKey =>
  isLostAnswer(error) && (error as AxiosError).config?.method !== 'get'
    ? 'records.maybeStored'
    : serverTextKey('leadCalls.errors.', codeOf(error) || 'Generic');

/** Somebody has deleted the lead meanwhile. */
export const isLeadGone = (error: unknown): boolean => codeOf(error) === 'LeadNotFound';

/**
 * The function stays the same until the translation changes, so it can be a dependency of effects.
 */
export function useLeadCallErrors(): (error: unknown) => void {
  const { t } = useTranslation();
  return useCallback((error) => showErrorToast(t(getLeadCallErrorKey(error))), [t]);
}
