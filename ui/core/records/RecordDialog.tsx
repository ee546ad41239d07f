import type { ReactNode } from 'react';
import { ModalPopupV2 } from '../controls/dialogs/ModalPopupV2';
import { SideModal } from '../controls/dialogs/SideModal';
import { Fields } from '../controls/fields/Fields';
import type { RecordForm } from './useRecordForm';
import './RecordDialog.css';

interface Props<T extends object> {
  title: string;
  form: RecordForm<T>;
  onClose: () => void;
  /** A centred dialog for a field or two instead of the one at the window's edge. */
  isSmall?: boolean;
  /** After a save, for the next record. Of a small dialog. */
  staysOpen?: boolean;
  /** Beside the title; not in a small dialog. */
  headerActions?: ReactNode;
  saveLabel?: string;
  /** Of a small dialog. */
  closeLabel?: string;
  /** For whoever may see the record, but not change it. */
  isReadOnly?: boolean;
  children: ReactNode;
}

/** The reasons stand below the fields, where a long form hides them. */
const showRefusal = (element: HTMLElement | null) => element?.scrollIntoView?.({ block: 'nearest' });

/** The dialog of one record. It waits while a save runs and asks before it throws entries away. */
export function RecordDialog<T extends object>({
  title,
  form,
  onClose,
  isSmall = false,
  staysOpen = false,
  headerActions,
  saveLabel,
  closeLabel,
  isReadOnly = false,
  children,
}: Props<T>) {
  const close = async () => {
    if (isReadOnly || (await form.mayClose())) onClose();
  };
  const frame = {
    title,
    isLoading: form.busy,
    okLabel: saveLabel,
    onOkClick: isReadOnly ? undefined : form.submit,
  };
  const content = (
    <div className="record-form">
      <Fields isReadOnly={isReadOnly}>{children}</Fields>
      {form.refusal.length > 0 && (
        <p ref={showRefusal} className="notice is-refusal" role="alert">
          {form.refusal.join(' ')}
        </p>
      )}
    </div>
  );
  return isSmall ? (
    <ModalPopupV2
      {...frame}
      staysOpen={staysOpen}
      hideOk={isReadOnly}
      closeLabel={closeLabel}
      onCancelClick={() => void close()}
    >
      {content}
    </ModalPopupV2>
  ) : (
    <SideModal {...frame} headerActions={headerActions} onClose={() => void close()}>
      {content}
    </SideModal>
  );
}
