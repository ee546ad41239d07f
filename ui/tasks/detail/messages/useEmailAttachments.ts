/*
 * Keeps the list of documents chosen for an e-mail, and changes it only after the server has
 * answered. Attaching looks up the address of a document that is already stored and appends it.
 * Removing goes further than the list: it deletes the document itself, so it asks first.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { deleteAttachment, getTaskAttachment } from '@/core/api/taskAttachmentService';
import { wasAccepted } from '@/core/api/replyBodies';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';

export interface EmailAttachment {
  id: number;
  url: string;
}

/** The documents that go with an e-mail. Each is a document of the task, whether or not it is sent. */
export function useEmailAttachments(start: EmailAttachment[] = []) {
  const { t } = useTranslation();
  // The given list is just the starting value; passing another one at a later drawing doesn't
  // change what is held here.
  const [attachments, setAttachments] = useState(start);
  const [isAttaching, setAttaching] = useState(false);

  const attach = async ({ id }: { id?: number }) => {
    setAttaching(true);
    // Without an id no request is made. A missing id, a missing reply and a reply without an
    // address all end in the same error below.
    const url = id === undefined ? undefined : (await getTaskAttachment(id))?.data?.model?.fileUrl;
    setAttaching(false);
    // The e-mail would go out without the document it promises.
    if (!url || id === undefined) return showErrorToast(t('bulkImportLead.errorToast'));
    // Works from the current list, because it may have changed while the address was being
    // fetched.
    setAttachments((list) => [...list, { id, url }]);
  };

  const remove = async (id: number) => {
    const isMeant = await confirmDialog({
      title: t('attachments.deleteTitle'),
      confirmText: 'Delete',
      icon: 'warning',
      danger: true,
    });
    if (!isMeant) return;
    // A refused deletion leaves the entry in the list, since the document still exists.
    if (!wasAccepted(await deleteAttachment(id))) return showErrorToast(t('attachments.deleteErrorToast'));
    setAttachments((list) => list.filter((attachment) => attachment.id !== id));
    showSuccessToast(t('attachments.deleteSuccessToast'));
  };

  return { attachments, isAttaching, attach, remove };
}
