import { useCallback, useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDiscardWithTab } from '@/core/records/useDiscardWithTab';
import { draftsOf, useStartedDraft } from '@/core/records/useDraft';
import { SaveTaskMessages } from './clientMessageService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { AttchmentIconButton } from '@/core/controls/buttons/AttchmentIconButton';
import { DeleteIconButton } from '@/core/controls/buttons/DeleteIconButton';
import { RichEditor } from '@/core/richText/RichEditor';
import { safeWebUrl } from '@/core/text/safeHref';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { UploadDialog } from '../documents/UploadDialog';
import { useEmailAttachments } from './useEmailAttachments';
import './EmailPopup.css';

const begunEmails = draftsOf<{ subject: string; body: string }>('emails');

interface Props {
  taskId: number;
  clientId: number;
  /** The first subject. */
  taskTitle?: string;
  onEmailSent: () => void;
}

/** Writes an e-mail to the task's client; the server sends it. */
export function EmailPopup({ taskId, clientId, taskTitle = 'Task Reminder', onEmailSent }: Props) {
  const { t } = useTranslation();
  const id = useId();
  const [isOpen, setOpen] = useState(false);
  const [isUploadOpen, setUploadOpen] = useState(false);
  const draft = useStartedDraft(begunEmails, `task ${taskId}`, () => ({ subject: taskTitle, body: '' }));
  useDiscardWithTab(draft.discard);
  const { value, type: setValues } = draft;
  const { subject, body } = value;
  const { attachments, isAttaching, attach, remove, clear } = useEmailAttachments();
  const { busy: isSending, run: sendOnce } = useOneAtATime();
  const changeBody = useCallback(
    ({ target }: { target: { value: string } }) => setValues((old) => ({ ...old, body: target.value })),
    [setValues],
  );

  const close = () => {
    setOpen(false);
    setUploadOpen(false);
    clear();
  };
  const send = () =>
    sendOnce(async () => {
      if (!subject.trim()) return showErrorToast('Subject cannot be empty');
      const email = {
        title: subject,
        body,
        clienId: clientId,
        taskId,
        attachmentUrls: attachments.map(({ url }) => url),
      };
      const reply = await draft.save(
        () => SaveTaskMessages(email),
        (answer) => answer?.data?.success === true,
      );
      if (reply?.data?.success !== true) {
        return showErrorMessages(reply?.data?.errorMessage, 'Failed to send email');
      }
      showSuccessToast('Email sent successfully');
      onEmailSent();
      setOpen(false);
    });

  return (
    <>
      <button type="button" className="button button-outline-primary" onClick={() => setOpen(true)}>
        {t('messages.sendEmail')}
      </button>
      {isOpen && (
        <ModalPopupV2
          title={t('messages.sendEmailReminder')}
          isLoading={isSending}
          onOkClick={() => {
            // A document just stored joins the list first.
            if (!isAttaching) void send();
          }}
          onCancelClick={close}
          extraFooterContent={(isSending || isAttaching) && <span role="status">{t('common.loading')}</span>}
        >
          <div className="email-popup">
            <label className="form-label" htmlFor={`${id}-subject`}>
              {t('messages.subject')}
            </label>
            <InputV2
              id={`${id}-subject`}
              placeHolder="Enter email subject"
              value={subject}
              onChange={({ target }) => setValues((old) => ({ ...old, subject: target.value }))}
            />
            <div className="email-popup-body" role="group" aria-labelledby={`${id}-body`}>
              <span id={`${id}-body`} className="form-label">
                {t('messages.emailBody')}
              </span>
              <RichEditor content={body} onChange={changeBody} />
            </div>
            <AttchmentIconButton title={t('buttons.attachDocuments')} onClick={() => setUploadOpen(true)} />
            {attachments.length > 0 && (
              <ul className="email-popup-attachments">
                {attachments.map((attachment, index) => (
                  <li key={attachment.id}>
                    <a href={safeWebUrl(attachment.url)} target="_blank" rel="noopener noreferrer">
                      Attachment {index + 1}
                    </a>
                    <DeleteIconButton
                      title={t('buttons.deleteAttachment')}
                      onClick={() => void remove(attachment.id)}
                    />
                  </li>
                ))}
              </ul>
            )}
          </div>
        </ModalPopupV2>
      )}
      {isUploadOpen && (
        <UploadDialog
          title={t('documents.addAttachment')}
          taskId={taskId}
          onUploaded={(document) => void attach(document)}
          onClose={() => setUploadOpen(false)}
        />
      )}
    </>
  );
}
