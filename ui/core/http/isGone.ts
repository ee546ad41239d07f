import { isAxiosError } from 'axios';
import i18next from 'i18next';
import { httpHelper } from './httpHelper';
import { notSavedUnread } from './notSavedUnread';
import { wasReasonShown } from './showErrorMessages';

/** Whether a record that could not be read was deleted meanwhile. */
export async function isGone(address: string): Promise<boolean> {
  if (wasReasonShown()) return false;
  try {
    await httpHelper.get(address, undefined, true);
    return false;
  } catch (error) {
    return isAxiosError(error) && error.response?.status === 404;
  }
}

/** The answer of a save that could not read its record: another try helps only while there is one. */
export const unreadOrGone = async (address: string, goneText = i18next.t('records.gone')) =>
  notSavedUnread((await isGone(address)) ? goneText : undefined);
