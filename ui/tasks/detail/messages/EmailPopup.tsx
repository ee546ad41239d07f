/*
 * Shows a button that opens a dialog for an e-mail to a task's client, and sends it with its
 * documents. The outer component outlives the dialog and remembers the last e-mail sent; the
 * dialog is mounted anew on each opening and starts from that. The text lives in a draft kept per
 * task, the documents in a hook of their own. Sending checks the subject, saves through the draft,
 * and only after a successful reply reports it and closes.
 */
import { useCallback, useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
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
import { useEmailAttachments, type EmailAttachment } from './useEmailAttachments';
import './EmailPopup.css';

/**
 * The part that is kept as a draft. Documents aren't in it; they join the text when it is sent.
 */
interface EmailText {
  subject: string;
  body: string;
}
interface SentEmail extends EmailText {
  attachments: EmailAttachment[];
}
/**
 * Made once for the module and shared by the dialogs of all tasks, so the key used with it must
 * name the task.
 */
const begunEmails = draftsOf<EmailText>('emails');

interface Props {
  taskId: number;
  clientId: number;
  /** The first subject. */
  taskTitle?: string;
  /**
   * Called after a successful sending, just before the dialog closes.
   */
  onEmailSent: () => void;
}

/** The button that opens an e-mail to the task's client. */
export function EmailPopup(props: Props) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  /** The next e-mail starts as the last one; closing the dialog without sending takes the documents off. */
  const [last, setLast] = useState<SentEmail>();
  return (
    <>
      <button type="button" className="button button-outline-primary" onClick={() => setOpen(true)}>
        {t('messages.sendEmail')}
      </button>
      {isOpen && (
        <EmailDialog
          {...props}
          last={last}
          onClose={(sent) => {
            // A sent e-mail replaces the last one. Without one, the last keeps its text and loses
            // its documents; if nothing was sent yet, it stays undefined.
            setLast((old) => sent ?? (old && { ...old, attachments: [] }));
            setOpen(false);
          }}
        />
      )}
    </>
  );
}

/** Writes the e-mail; the server sends it. */
function EmailDialog({
  taskId,
  clientId,
  taskTitle = 'Task Reminder',
  onEmailSent,
  last,
  onClose,
}: Props & { last?: SentEmail; onClose: (sent?: SentEmail) => void }) {
  const { t } = useTranslation();
  // Keeps the label tied to its own field when several of these dialogs are on a page.
  const id = useId();
  const [isUploadOpen, setUploadOpen] = useState(false);
  // Task 5 has the key 'task 5'. The function gives the text to start from: the last sent e-mail,
  // or else the task's title and an empty body. The fallback title serves only when no title is
  // passed at all.
  const draft = useStartedDraft(begunEmails, `task ${taskId}`, () => ({
    subject: last?.subject ?? taskTitle,
    body: last?.body ?? '',
  }));
  const { value, type: setValues } = draft;
  const { subject, body } = value;
  const { attachments, isAttaching, attach, remove } = useEmailAttachments(last?.attachments);
  // A double click must not send two e-mails. The busy flag also puts the dialog into its loading
  // state.
  const { busy: isSending, run } = useOneAtATime();
  // The updater works on the newest text, so the callback doesn't depend on it and the editor
  // isn't handed a new handler with each letter typed.
  const changeBody = useCallback(
    ({ target }: { target: { value: string } }) => setValues((old) => ({ ...old, body: target.value })),
    [setValues],
  );

  const send = () =>
    run(async () => {
      // A subject of blanks counts as empty, yet a valid one is sent as typed, with its outer
      // blanks. Nothing has been saved at this point, and the dialog stays open.
      if (!subject.trim()) return showErrorToast('Subject cannot be empty');
      const attachmentUrls = attachments.map(({ url }) => url);
      // The draft supplies the text and the request id; client, task and documents come from the
      // dialog. With id 'r1' and documents 9 and 12 the request is named 'r1,9,12', so a retry
      // with the same documents under the same id bears the same name.
      const add = (entered: EmailText, requestId: string) =>
        SaveTaskMessages(
          { title: entered.subject, body: entered.body, clienId: clientId, taskId, attachmentUrls },
          // With another attachment it is another e-mail.
          [requestId, ...attachments.map(({ id }) => id)].join(),
        );
      const reply = await draft.save({ add }, replySucceeded);
      // A failure returns before onClose, so text and documents stay in the dialog for another
      // try.
      if (!replySucceeded(reply)) {
        return showErrorMessages(reply?.data?.errorMessage, 'Failed to send email');
      }
      showSuccessToast('Email sent successfully');
      onEmailSent();
      // Comes last, since it takes the dialog away. What was sent is handed over as the start of
      // the next e-mail, documents included.
      onClose({ subject, body, attachments });
    });

  return (
    <>
      <ModalPopupV2
        title={t('messages.sendEmailReminder')}
        isLoading={isSending}
        onOkClick={() => {
          // A document just stored joins the list first.
          if (!isAttaching) void send();
        }}
        onCancelClick={draft.closeWith(() => onClose())}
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
          <div className="email-popup-body">
            <span className="form-label">{t('messages.emailBody')}</span>
            <RichEditor label={t('messages.emailBody')} content={body} onChange={changeBody} />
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
