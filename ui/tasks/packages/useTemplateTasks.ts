/*
 * Gives a page the two ways to change a package's template tasks: `save` for a draft, new or
 * existing, and `remove` for a listed task. Both report the outcome to the user and call
 * `readAgain` after a success, so the owner of the list refreshes it and no copy is kept here.
 */
import { useTranslation } from 'react-i18next';
import { replySaved } from '@/core/api/replyBodies';
import { showSuccessToast } from '@/core/feedback/toasts';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { changeListed } from '@/core/records/changeListed';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import type { OpenDraft } from '@/core/records/useDraft';
import type { ServicePackageTask } from '@/core/types/servicePackage';
import {
  deleteServicePackageTask,
  getPackage,
  saveServicePackagetask,
  updateServicePackagetask,
} from './servicePackageService';

/**
 * The service reads template tasks as part of their package, so the reply is rebuilt with the task
 * list as its data. A package without tasks gives an empty list, and a missing reply is passed on
 * as it is.
 */
async function readTasks(packageId = 0) {
  const reply = await getPackage(packageId);
  return reply && { ...reply, data: reply.data.servicePackageTasks ?? [] };
}

/** Stores and deletes the tasks of a package one by one, and tells how that went. */
export function useTemplateTasks(readAgain: () => void) {
  const { t } = useTranslation();
  const save = async (draft: OpenDraft<ServicePackageTask>): Promise<boolean> => {
    const { id, servicePackageId } = draft.value ?? {};
    // An absent id, or 0, marks a new task; this picks the texts of both outcomes below.
    const isNew = !id;
    const change = changeListed(() => readTasks(servicePackageId), updateServicePackagetask);
    const reply = await draft.save({ add: saveServicePackagetask, change }, replySaved);
    if (!replySaved(reply)) {
      showErrorMessages(
        reply?.data?.errorMessage,
        t(isNew ? 'servicePackageForm.newTaskAddedErrorToast' : 'servicePackageForm.updateErrorToast'),
      );
      // Tells a caller that the draft was not stored, so it can keep its dialog open.
      return false;
    }
    showSuccessToast(
      t(isNew ? 'servicePackageForm.newTaskAddedSuccessToast' : 'servicePackageForm.updateSuccessToast'),
    );
    // Not awaited: the result says that the task was stored, whatever becomes of the reread.
    readAgain();
    return true;
  };
  const remove = useDeleteRecord<ServicePackageTask>({
    question: t('servicePackageForm.deleteTitle'),
    nameOf: ({ title }) => title ?? '',
    confirmText: t('servicePackageForm.confirmButtonText'),
    remove: deleteServicePackageTask,
    deletedText: t('servicePackageForm.deleteSuccessToast'),
    failedText: t('servicePackageForm.deleteErrorToast'),
    onDeleted: readAgain,
  });
  return { save, remove };
}
