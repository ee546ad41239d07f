import type { AxiosResponse } from 'axios';
import i18next from 'i18next';
import type { ApiEnvelope } from './apiEnvelope';

/** The answer of a save that sent nothing, as it could undo what others have changed meanwhile. */
export const notSavedUnread = (reason?: string): AxiosResponse<ApiEnvelope<never>> =>
  ({
    data: { success: false, errorMessage: reason ?? i18next.t('common.notSavedUnread') },
  }) as AxiosResponse<ApiEnvelope<never>>;
