/*
 * Collects an issue report, checks it and sends it. The typed values live in a draft store outside
 * the component, whereas the attachment and the validation errors are local state. Sending goes
 * through the draft's save, which calls back with the values and a request id; the dialog closes
 * itself only after a reply that counts as success.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { createIssue } from './issueService';
import { replySucceeded } from '@/core/api/replyBodies';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { requestIdOf } from '@/core/http/requestIdOf';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { EMPTY_ISSUE, findIssueErrors, toFormData, type IssueFormValues } from './issueForm';
import { ReportIssueForm } from './ReportIssueForm';

/**
 * Created once for the module, so it outlives any single mounting of the dialog.
 */
const begunIssues = draftsOf<IssueFormValues>('issues');

/** Keeps what was typed until the report has arrived; the next opening starts empty. */
export function ReportIssueDialog({ close }: { close: () => void }) {
  const { t } = useTranslation();
  const sending = useOneAtATime();
  const [attachment, setAttachment] = useState<File>();
  // The file is not part of the draft's values, so its presence is passed in separately.
  const draft = useStartedDraft(begunIssues, 'new', () => EMPTY_ISSUE, attachment !== undefined);
  const values = draft.value;
  const [errors, setErrors] = useState<ReturnType<typeof findIssueErrors>>({});
  // Moves the focus to the first invalid field in document order, title before description. Every
  // attempt to send sets a new errors object, so the focus moves again even when the same fields
  // are still wrong.
  useEffect(
    () => document.querySelector<HTMLElement>('.report-issue-form [aria-invalid="true"]')?.focus(),
    [errors],
  );
  // Merging into the old value, and not into the rendered one, keeps two quick changes from
  // overwriting each other.
  const change = (part: Partial<IssueFormValues>) => draft.type((old) => ({ ...old, ...part }));

  const send = () => {
    const found = findIssueErrors(values);
    // Set even when nothing was found, so that messages from an earlier attempt disappear.
    setErrors(found);
    if (Object.keys(found).length > 0) return;
    void sending.run(async () => {
      // The entered values come from the draft, but the attachment comes from the render in which
      // sending began.
      const add = (entered: IssueFormValues, requestId: string) =>
        createIssue(
          toFormData(entered, attachment),
          // With another file it is another report.
          attachment ? `${requestId} ${requestIdOf(attachment)}` : requestId,
        );
      const body = (await draft.save({ add }, replySucceeded))?.data;
      // Returning here leaves the dialog open with its values. The server's own message is passed
      // along with the translated general text; a missing reply simply has no message.
      if (!succeeded(body)) return showErrorMessages(body?.errorMessage, t('issue.reportError'));
      showSuccessToast(t('issue.reportSuccess', { issueCode: body?.model?.issueCode }));
      close();
    });
  };

  return (
    <ModalPopupV2
      title={t('issue.reportIssue')}
      isLoading={sending.busy}
      onOkClick={send}
      onCancelClick={draft.closeWith(close)}
    >
      <ReportIssueForm
        title={values.title}
        description={values.description}
        issueCategory={values.issueCategory}
        errors={{
          title: errors.title && t(errors.title),
          description: errors.description && t(errors.description),
        }}
        onTitleChange={(title) => change({ title })}
        onDescriptionChange={(description) => change({ description })}
        onCategoryChange={(issueCategory) => change({ issueCategory })}
        onAttachmentChange={setAttachment}
      />
    </ModalPopupV2>
  );
}
