import type { AxiosResponse } from 'axios';
import i18next from 'i18next';
import type { ApiEnvelope } from './apiEnvelope';
import { wasReasonShown } from './showErrorMessages';

/**
 * The answer of a save that sent nothing, as it could undo what others have changed meanwhile. Who may not read the record
 * any more has just been told so, and another try doesn't help.
 */
export const notSavedUnread = (
  reason = wasReasonShown() ? undefined : i18next.t('common.notSavedUnread'),
): AxiosResponse<ApiEnvelope<never>> =>
  ({ data: { success: false, errorMessage: reason } }) as AxiosResponse<ApiEnvelope<never>>;
