/*
 * Lists the documents of a task and lets the user view, delete and add them. The list comes from
 * one read; a deletion takes its entry out of that list, while an upload reads the list again. The
 * dialog for uploading is mounted only while it is open and the task has an id.
 */
import { useCallback, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { quotedText } from '@/catalogue/quotedText';
import { deleteAttachment, getTaskAttachment, getTaskAttachments } from '@/core/api/taskAttachmentService';
import { wasAccepted } from '@/core/api/replyBodies';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { AttchmentIconButton } from '@/core/controls/buttons/AttchmentIconButton';
import type { TaskAttachment } from '@/core/types/taskAttachment';
import { openFileUrl } from '@/core/text/openFileUrl';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { TabReadState } from '@/tasks/tabParts/TabReadState';
import { DocumentCard } from './DocumentCard';
import { UploadDialog } from './UploadDialog';
import './TaskAttachmentsTab.css';

/**
 * The address of the file is asked for at the moment of viewing, as the cards don't need it.
 * Standing outside the component, this is the same function in each render, which the memo of the
 * cards relies on.
 */
async function view(id: number): Promise<void> {
  openFileUrl((await getTaskAttachment(id))?.data?.model?.fileUrl);
}

/** The documents of a task. */
export function TaskAttachmentsTab({ taskId }: { taskId?: number }) {
  const { t } = useTranslation();
  const [isUploadOpen, setUploadOpen] = useState(false);
  const read = useLatestRead(taskId, async () => (await getTaskAttachments(taskId!))?.data);
  const { data, failed, reload, setData } = read;
  // An effect, so that the message appears when the read turns to failed and not again with each
  // later render.
  useEffect(() => {
    if (failed) showErrorToast('Failed to load attachments');
  }, [failed]);

  // Depends on setData alone and never on the list, so deleting one document doesn't give all the
  // other cards a new handler.
  const remove = useCallback(
    async ({ id, fileName }: TaskAttachment) => {
      const isMeant = await confirmDialog({
        title: 'Are you sure that you want to delete this file?',
        text: fileName ?? undefined,
        confirmText: 'Yes',
        icon: 'warning',
        danger: true,
      });
      if (!isMeant) return;
      const reply = await deleteAttachment(id);
      // A refused deletion leaves the list as it is, with the server's own message if there is
      // one.
      if (!wasAccepted(reply)) {
        showErrorToast(reply?.data?.error || quotedText('Failed to delete.', 'clients.clientDelErrorToast'));
        return;
      }
      showSuccessToast('Document Deleted');
      // Filters the list as it is by now, not as it was before the question, so two deletions that
      // overlap don't bring each other's document back.
      setData((list) => list?.filter((document) => document.id !== id));
    },
    [setData],
  );

  return (
    <>
      <TabHeading text={t('documents.documents')}>
        <AttchmentIconButton title={t('buttons.attachDocuments')} onClick={() => setUploadOpen(true)} />
      </TabHeading>
      <TabReadState read={read} />
      {data?.map((document) => (
        <DocumentCard key={document.id} document={document} onView={view} onDelete={remove} />
      ))}
      {data?.length === 0 && <p className="empty-state">{t('documents.desc')}</p>}
      {isUploadOpen && taskId && (
        <UploadDialog
          title={t('documents.addAttachment')}
          taskId={taskId}
          onUploaded={reload}
          onClose={() => setUploadOpen(false)}
        />
      )}
    </>
  );
}
