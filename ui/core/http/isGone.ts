import { isAxiosError } from 'axios';
import { httpHelper } from './httpHelper';

/** Whether a record that could not be read was deleted meanwhile. */
export async function isGone(address: string): Promise<boolean> {
  try {
    await httpHelper.get(address, undefined, true);
    return false;
  } catch (error) {
    return isAxiosError(error) && error.response?.status === 404;
  }
}
