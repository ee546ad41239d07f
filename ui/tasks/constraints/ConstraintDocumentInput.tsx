/*
 * Uploads the chosen file at once and reports the id of the new attachment, which is the field's
 * value. The parent keeps that id and passes it back as `attachmentId`; only then does the button
 * for opening the document follow it. While an upload runs the input is disabled and the status
 * text shows instead of the button.
 */
import { useState, type ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { getTaskAttachment, saveAttachment } from '@/core/api/taskAttachmentService';
import { requestIdOf } from '@/core/http/requestIdOf';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { succeeded } from '@/core/http/apiEnvelope';
import { openFileUrl } from '@/core/text/openFileUrl';
import './ConstraintDocumentInput.css';

interface Props {
  id: string;
  label: string;
  taskId: number;
  attachmentId?: number | null;
  onUploaded: (attachmentId: number) => void;
}

/** Takes a document as a value: the chosen file becomes one of the task's attachments at once. */
export function ConstraintDocumentInput({ id, label, taskId, attachmentId, onUploaded }: Props) {
  const { t } = useTranslation();
  const [isUploading, setIsUploading] = useState(false);
  // Only an upload made here tells the file's name. If 9 was uploaded as "plan.pdf" while
  // `attachmentId` is still 7, the button keeps its general text until 9 comes back.
  const [uploaded, setUploaded] = useState<{ id: number; name: string }>();

  const upload = async ({ target }: ChangeEvent<HTMLInputElement>) => {
    const file = target.files?.[0];
    // A picker closed without a choice leaves the stored value as it is.
    if (!file) return;
    const form = new FormData();
    form.append('file', file);
    setIsUploading(true);
    try {
      // The request id is made from the file itself and not drawn anew for each upload.
      const body = (await saveAttachment(form, taskId, requestIdOf(file)))?.data;
      if (succeeded(body) && body?.model) {
        setUploaded({ id: body.model.id, name: file.name });
        onUploaded(body.model.id);
      } else {
        showErrorMessages(body?.errorMessage, t('statusConstraint.uploadErrorToast'));
      }
    } finally {
      setIsUploading(false);
      // Otherwise choosing the same file again would be no change.
      target.value = '';
    }
  };

  const open = async () => {
    // The loose comparison covers null and undefined, while an id of 0 would still be asked for.
    const reply = attachmentId == null ? undefined : await getTaskAttachment(attachmentId);
    openFileUrl(reply?.data?.model?.fileUrl);
  };

  return (
    <div className="constraint-document">
      <input
        type="file"
        id={id}
        aria-label={label}
        disabled={isUploading}
        onChange={(event) => void upload(event)}
      />
      <span className="constraint-document-state" role="status">
        {isUploading && t('statusConstraint.uploading')}
      </span>
      {!isUploading && attachmentId != null && (
        <button type="button" className="link-button" onClick={() => void open()}>
          {uploaded?.id === attachmentId ? uploaded.name : t('statusConstraint.viewDocument')}
        </button>
      )}
    </div>
  );
}
