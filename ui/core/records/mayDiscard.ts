import { findWrongDay } from '../controls/dialogs/goToWrongDay';
import { confirmDiscard } from './confirmDiscard';

/** Asks before a dialog drops its entries; a text that is no day is one that its record knows nothing of. */
export const mayDiscard = async (isUnsaved: boolean): Promise<boolean> =>
  (!isUnsaved && !findWrongDay()) || confirmDiscard();
