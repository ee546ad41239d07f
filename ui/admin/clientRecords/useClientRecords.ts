/*
 * Holds the list of one client's records together with the single form that adds or edits them,
 * for panels that supply the service calls, the check and the texts. A record enters the form
 * through open, which first asks whether unsaved text may go; saving and cancelling both leave
 * through close, which empties the form and reads the list again. The edited record is the shared
 * state: undefined means no form, no id means a new record.
 */
import { useImperativeHandle, useState, type Ref } from 'react';
import { replySucceeded } from '@/core/api/replyBodies';
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { changeListed } from '@/core/records/changeListed';
import { useRecordList } from '@/core/records/useRecordList';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import type { Drafts } from '@/core/records/draftsOf';
import { useRecordForm, type Fault } from '@/core/records/useRecordForm';
import type { Unsaved } from '@/core/types/unsaved';

/** What the dialog around a panel asks before it closes. */
export interface ClientRecordsHandle {
  /**
   * Resolves to false when the user keeps unsaved text, and the dialog then has to stay open.
   */
  mayClose: () => Promise<boolean>;
}

interface Options<T extends { id: number }> {
  ref?: Ref<ClientRecordsHandle>;
  clientId: number;
  drafts: Drafts<Unsaved<T>>;
  getAll: (clientId: number) => HttpReply<T[]>;
  /** What a new record starts from. */
  empty: Unsaved<T>;
  /**
   * Returns the fault to show, or undefined when the values may be sent.
   */
  check: (values: Unsaved<T>) => Fault<Unsaved<T>> | undefined;
  /**
   * Takes a request id besides the record; edit below takes a stored record, id included.
   */
  add: (record: Unsaved<T>, requestId: string) => HttpReply<ApiEnvelope>;
  edit: (record: T) => HttpReply<ApiEnvelope>;
  remove: (id: number) => HttpReply<ApiEnvelope>;
  texts: Record<'added' | 'notAdded' | 'updated' | 'notUpdated' | 'deleted' | 'notDeleted', string>;
}

/** The records of one client and the one of them that is edited above their list. */
export function useClientRecords<T extends { id: number }>({
  ref,
  clientId,
  drafts,
  getAll,
  empty,
  check,
  add,
  edit,
  remove,
  texts,
}: Options<T>) {
  const read = useRecordList(() => getAll(clientId), clientId);
  const [edited, setEdited] = useState<Unsaved<T>>();
  // Used for cancelling and as the form's onSaved. It refers to the form declared below it, which
  // works because it runs only after the render has finished.
  const close = () => {
    form.reset(empty);
    setEdited(undefined);
    // What was sent without an answer may be stored.
    void read.reload();
  };
  // The texts are chosen by the edited record's id at render, so a new record gets the "added"
  // pair and a stored one the "updated" pair.
  const form = useRecordForm<Unsaved<T>>({
    drafts,
    start: empty,
    check,
    add,
    change: changeListed(() => getAll(clientId), edit),
    isSaved: replySucceeded,
    savedText: edited?.id ? texts.updated : texts.added,
    failedText: edited?.id ? texts.notUpdated : texts.notAdded,
    toastsReasons: true,
    onSaved: close,
  });
  useImperativeHandle(ref, () => ({ mayClose: form.mayClose }));
  const removeNow = useDeleteRecord<T>({
    remove,
    deletedText: texts.deleted,
    failedText: texts.notDeleted,
    // If the deleted record is the one in the form, the form closes too, since there is nothing
    // left to update. Deleting record 1 while record 2 is edited leaves the typed text alone, and
    // a new record has no id that could match.
    onDeleted: ({ id }) => {
      if (id === edited?.id) close();
      void read.reload();
    },
  });
  // Resolves to false, with form and edited record untouched, when the form may not be left.
  // Callers must wait for true before changing anything that belongs to the form.
  const open = async (record: Unsaved<T>) => {
    if (!(await form.mayClose())) return false;
    form.reset(record);
    setEdited(record);
    return true;
  };
  return { read, form, edited, open, close, remove: removeNow };
}
