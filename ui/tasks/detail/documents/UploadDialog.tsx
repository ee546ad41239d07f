/*
 * Lets the user choose a file and sends it to the task when the dialog is confirmed. After success
 * the dialog closes and the caller hears of the document; after a failure it stays open for
 * another try.
 */
import { useTranslation } from 'react-i18next';
import { useState } from 'react';
import { useChosenFile } from '@/core/files/useChosenFile';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { useWhileShown } from '@/core/hooks/useWhileShown';
import { uploadDocument } from './uploadDocument';

interface Props {
  title: string;
  taskId: number;
  /** Called for each document stored, also when the dialog was closed meanwhile. */
  onUploaded: (document: { id?: number }) => void;
  onClose: () => void;
}

/** Chooses one file and stores it with the task. */
export function UploadDialog({ title, taskId, onUploaded, onClose }: Props) {
  const { t } = useTranslation();
  const { field, take } = useChosenFile('Please select a document to upload.');
  // A count and not a flag: should two uploads overlap, the end of the first takes it from 2 to 1
  // and the field stays disabled.
  const [running, setRunning] = useState(0);
  const closeThis = useWhileShown(onClose);

  const upload = async () => {
    const file = await take();
    if (!file) return;
    setRunning((count) => count + 1);
    // Counts down in finally, so that an upload that throws doesn't leave the field disabled and
    // the spinner turning.
    const document = await uploadDocument(file, taskId).finally(() => setRunning((count) => count - 1));
    // The message about the failure has been shown by uploadDocument already.
    if (!document) return;
    closeThis();
    onUploaded(document);
  };

  return (
    <ModalPopupV2 title={title} onOkClick={() => void upload()} onCancelClick={onClose}>
      <input
        ref={field}
        type="file"
        className="form-control document-chooser"
        aria-label={t('spoken.document')}
        disabled={running > 0}
      />
      {running > 0 && <LoadingSpinner variant="inline" />}
    </ModalPopupV2>
  );
}
