/*
 * Lists the CRM statuses in their order and lets them be moved, added, opened and deleted. The
 * stored orders are first turned into 1 to n, and those numbers drive the arrows, the form and the
 * place of a new status. A move swaps the two rows on screen, sends the changes through `renumber`
 * and then reads the list again. The form calls the same `renumber`, without a direction, before
 * it saves a changed order.
 */
import { ArrowDown, ArrowUp } from 'lucide-react';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useMay } from '@/core/access/useMay';
import { AccessDeleteIconButton } from '@/core/access/accessButtons';
import { AccessInlineButton } from '@/core/access/accessElements';
import { replySaved } from '@/core/api/replyBodies';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup } from '@/core/lookups/useLookup';
import { RecordPage } from '@/core/records/RecordPage';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { useRecordList } from '@/core/records/useRecordList';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { crmStatusColumns } from './crmStatusColumns';
import { CrmStatusForm } from './CrmStatusForm';
import { misnumbered, moved, numbered, type ListedCrmStatus } from './crmStatusOrder';
import { deleteCrmStatus, getAllCrmStatus, updateCrmStatus } from './crmStatusService';

const edit = [permissions.edit];
const deletion = [permissions.delete];
/**
 * The id 0 marks a status as new to the form. Its order of 0 is never saved, because the form puts
 * `nextOrder` in its place.
 */
const newStatus: ListedCrmStatus = { id: 0, name: '', colorCode: '#000000', order: 0, showInBoard: true };

/** The stages that a lead passes through, in their order. */
export function CrmStatusList() {
  const { t } = useTranslation();
  const mayEdit = useMay()({ feature: features.CRMStatus, permissions: edit });
  const read = useRecordList(getAllCrmStatus);
  const { data: stored, setData } = read;
  // Only the list of this page is waited for; the refresh of the shared lookup runs beside it.
  const reload = async () => {
    void refreshLookup(lookups.crmStatuses);
    await read.reload();
  };
  // Stays undefined until there is a list, so that a list not yet read is not taken for an empty
  // one.
  const statuses = useMemo(() => stored && numbered(stored), [stored]);
  const [edited, setEdited] = useState<ListedCrmStatus>();
  const { run } = useOneAtATime();

  /**
   * Numbers the statuses as they are shown, but for `id`, which may change places with a neighbour. It starts from
   * the newest order, and sends one after the other.
   */
  const renumber = async (id: number, by?: 1 | -1) => {
    // Reads again in place of using the rows on screen, which may be older than what the server
    // holds. Without a list nothing is sent, and the caller gets false.
    const newest = (await getAllCrmStatus())?.data;
    if (!newest) return false;
    const listed = numbered(newest);
    // Empty when no direction is given, as from the form, or when there is no neighbour on that
    // side. Then `id` alone is left out of the renumbering: the form saves that one itself
    // afterwards.
    const pair = (by && moved(listed, id, by)) ?? [];
    const kept = pair.length ? pair.map((one) => one.id) : [id];
    // Below, the update stands before `&&`, so it is sent even after an earlier one has failed. A
    // single failure is enough to make the result false.
    let areAllSaved = true;
    // With New 2, Called 5, Won 5 and Lost 9 stored, moving Won up sends Won 2 and Called 3 as the
    // pair, then New 1 and Lost 4, whose stored numbers differ from those shown.
    for (const status of [...pair, ...misnumbered(newest, listed, kept)])
      areAllSaved = replySaved(await updateCrmStatus(status)) && areAllSaved;
    return areAllSaved;
  };

  const move = ({ id }: ListedCrmStatus, by: 1 | -1) =>
    run(async () => {
      // Worked out from the rows on screen; at either end there is no pair, and nothing is shown
      // or sent.
      const pair = statuses && moved(statuses, id, by);
      if (!pair) return;
      // Shows the move before the server has answered. The array keeps its sequence and only the
      // two orders are exchanged; `numbered` then sorts by them, which makes the rows change
      // places.
      setData(statuses.map((one) => pair.find((other) => other.id === one.id) ?? one));
      if (await renumber(id, by)) showSuccessToast(t('crmStatus.orderUpdateSuccessToast'));
      else showErrorToast(t('crmStatus.orderUpdateErrorToast'));
      // Runs after a failure too, so that the swap shown in advance gives way to what the server
      // holds.
      await reload();
    });

  const remove = useDeleteRecord<ListedCrmStatus>({
    question: t('crmStatus.deleteTitle'),
    nameOf: ({ name }) => name,
    warning: t('crmStatus.deleteText'),
    confirmText: t('crmStatus.confirmButtonText'),
    remove: deleteCrmStatus,
    deletedText: t('crmStatus.deleteSuccessToast'),
    failedText: t('crmStatus.deleteErrorToast'),
    // Reading again also closes the gap on screen: when the second of three is deleted, the third
    // is shown as 2.
    onDeleted: () => void reload(),
  });

  // Draws one arrow of a row, with -1 for up and 1 for down. It is disabled where no neighbour
  // exists: of four statuses, up at order 1 and down at order 4.
  const arrow = (status: ListedCrmStatus, by: 1 | -1) => {
    // The title is this bare label, while the `aria-label` adds the status's name, so that the
    // arrows of different rows can be told apart.
    const label = t(by < 0 ? 'records.moveUp' : 'records.moveDown');
    const Arrow = by < 0 ? ArrowUp : ArrowDown;
    return (
      <AccessInlineButton
        featureCode={features.CRMStatus}
        permission={edit}
        className="icon-button"
        title={label}
        aria-label={`${label}: ${status.name}`}
        disabled={by < 0 ? status.order <= 1 : status.order >= (statuses?.length ?? 0)}
        onClick={() => void move(status, by)}
      >
        <Arrow size={16} strokeWidth={1.75} aria-hidden />
      </AccessInlineButton>
    );
  };

  return (
    <RecordPage<ListedCrmStatus>
      title={t('crmStatus.crmStatus')}
      description={t('crmStatus.description')}
      feature={features.CRMStatus}
      read={{ ...read, data: statuses }}
      columns={crmStatusColumns}
      gridOptions={{ getRowId: ({ data }) => String(data.id) }}
      emptyText={t('records.noStages')}
      addLabel={t('crmStatus.addCrmStatus')}
      onAdd={() => setEdited(newStatus)}
      onOpen={setEdited}
      actionsWidth={180}
      rowActions={(status) => (
        <>
          {arrow(status, -1)}
          {arrow(status, 1)}
          <AccessDeleteIconButton
            featureCode={features.CRMStatus}
            permission={deletion}
            title={t('actionLegend.delete')}
            onClick={() => remove(status)}
          />
        </>
      )}
    >
      {edited && (
        <CrmStatusForm
          isReadOnly={edited.id !== 0 && !mayEdit}
          status={edited}
          nextOrder={(statuses?.length ?? 0) + 1}
          onClose={() => setEdited(undefined)}
          onMove={renumber}
          onSaved={() => void reload()}
        />
      )}
    </RecordPage>
  );
}
