import { showErrorToast, showSuccessToast } from '../feedback/toasts';
import { succeeded, type ApiEnvelope } from '../http/apiEnvelope';
import type { HttpReply } from '../http/httpHelper';
import { FileImport } from './FileImport';
import { rowFaults } from './rowFault';

interface Props {
  send: (form: FormData) => HttpReply<ApiEnvelope>;
  /** Reads the list behind the dialog again. */
  onImported: () => void;
  closeModal: () => void;
  templateUrl: string;
  /** The description, with the link to the template in its middle. */
  texts: Record<
    'about' | 'template' | 'aboutEnd' | 'limit' | 'noFile' | 'upload' | 'done' | 'failed',
    string
  >;
}

/** An import of a file that is filled from a public template and taken whole, or not at all. */
export function TemplateImport({ send, onImported, closeModal, templateUrl, texts }: Props) {
  const upload = async (form: FormData) => {
    const body = (await send(form))?.data;
    if (!succeeded(body)) {
      showErrorToast(texts.failed);
      return { faults: rowFaults(body?.errorMessage) };
    }
    showSuccessToast(texts.done);
    onImported();
    closeModal();
    return undefined;
  };
  return (
    <FileImport
      limit={texts.limit}
      noFileText={texts.noFile}
      actions={[{ label: texts.upload, send: upload }]}
    >
      {texts.about}&nbsp;
      <a href={templateUrl} target="_blank" rel="noopener noreferrer">
        {texts.template}
      </a>{' '}
      {texts.aboutEnd}
    </FileImport>
  );
}
