import { useTranslation } from 'react-i18next';
import { confirmDialog } from '../feedback/dialogs';
import { showSuccessToast } from '../feedback/toasts';
import { useOneAtATime } from '../hooks/useOneAtATime';
import { succeeded, type ApiEnvelope } from '../http/apiEnvelope';
import type { HttpReply } from '../http/httpHelper';
import { showErrorMessages } from '../http/showErrorMessages';

interface Options<T> {
  /** Without one the record is deleted at once. */
  question?: string;
  /** What the user knows the record by; the question shows it. */
  nameOf?: (record: T) => string;
  /** What else comes to pass. */
  warning?: string;
  confirmText?: string;
  remove: (id: number) => HttpReply<ApiEnvelope>;
  deletedText: string;
  failedText: string;
  /** Tells `failedText` alone, whatever the server says. */
  hidesReason?: boolean;
  onDeleted: (record: T) => void;
}

/** Gives the step behind a row's delete button: it asks, deletes and tells how that went. */
export function useDeleteRecord<T extends { id?: number }>({
  question,
  nameOf,
  warning,
  confirmText,
  remove,
  deletedText,
  failedText,
  hidesReason = false,
  onDeleted,
}: Options<T>) {
  const { t } = useTranslation();
  const { run } = useOneAtATime();
  return (record: T): void =>
    void run(async () => {
      const { id } = record;
      if (!id) return;
      const isSure =
        !question ||
        (await confirmDialog({
          title: question,
          text: [nameOf && `“${nameOf(record)}”`, warning].filter(Boolean).join(' · '),
          confirmText: confirmText ?? t('actionLegend.delete'),
          icon: 'warning',
          danger: true,
        }));
      if (!isSure) return;
      const body = (await remove(id))?.data;
      if (!succeeded(body)) {
        return showErrorMessages(hidesReason ? null : body?.error || body?.errorMessage, failedText);
      }
      showSuccessToast(deletedText);
      onDeleted(record);
    }, record.id);
}
