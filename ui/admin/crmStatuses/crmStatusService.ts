import { recordsAt } from '@/core/records/recordsAt';
import type { CrmStatus } from '@/core/types/crmStatus';

export const {
  list: getAllCrmStatus,
  add: saveCrmStatus,
  edit: editCrmStatus,
  remove: deleteCrmStatus,
} = recordsAt<CrmStatus>('CrmStatus');

/** For a status that moves in the order. */
export const updateCrmStatus = editCrmStatus;
