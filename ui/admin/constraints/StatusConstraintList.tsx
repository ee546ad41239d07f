/*
 * Lists the status constraints in a grid and lets one be added, opened or deleted. The state
 * `edited` steers the dialog: adding puts an empty constraint into it, opening a row puts in a
 * copy of that row, and undefined takes the form away. After a save or a deletion the list is read
 * again and not patched in place. The rows hold only status ids, which the columns turn into names
 * with the help of a lookup.
 */
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useMay } from '@/core/access/useMay';
import { AccessDeleteIconButton } from '@/core/access/accessButtons';
import { deleteStatusConstraint, getAllStatusConstraints } from '@/core/api/statusConstraintService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { RecordPage } from '@/core/records/RecordPage';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { isAdmin } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { StatusConstraint } from '@/core/types/statusConstraint';
import { emptyConstraint, type EditedConstraint } from './constraint';
import { StatusConstraintForm } from './StatusConstraintForm';

/**
 * Kept outside the component so that these arrays stay the same objects from one render to the
 * next.
 */
const edit = [permissions.edit];
const deletion = [permissions.delete];

/**
 * Gives undefined when there is no reply, no `model`, or something there that is not a list. An
 * empty list is kept as it is, so having no constraints stays distinct from having no usable
 * answer.
 */
async function readConstraints() {
  const constraints = (await getAllStatusConstraints())?.data?.model;
  return Array.isArray(constraints) ? constraints : undefined;
}

/** They ask for details before a task may enter a status. */
export function StatusConstraintList() {
  const { t } = useTranslation();
  // Matters for existing constraints: one with an id opens read-only when this is false, while a
  // new one opens for input.
  const mayEdit = useMay()({
    feature: features.TaskStatus,
    permissions: edit,
    hasLegacyPermission: isAdmin(),
  });
  const constraints = useLatestRead('all', readConstraints);
  const { list: statuses } = useLookup(lookups.statuses);
  // Undefined as long as no dialog is open. When a row is opened, a missing `fields` is replaced
  // by an empty list, because `findConstraintFault` reads its length without a check.
  const [edited, setEdited] = useState<EditedConstraint>();
  // Lets each cell find a name by id without searching the list, and changes only when the
  // statuses do.
  const names = useMemo(() => new Map(statuses.map(({ id, name }) => [id, name])), [statuses]);

  // Depends on `names` so that the columns are built again once the lookup has its statuses.
  // Without that, the getters would keep the map of the first render and go on showing bare ids.
  const columns = useCallback(
    (translate: TFunction): ColDef<StatusConstraint>[] => {
      // No id, or 0, reads as any status. An id the lookup does not hold is shown as the number
      // itself: with 3 missing from `names`, the cell reads 3.
      const nameOf = (id: number | null | undefined) =>
        id ? (names.get(id) ?? id) : translate('statusConstraint.anyStatus');
      return [
        { field: 'name', headerName: translate('statusConstraint.name'), minWidth: 160 },
        {
          colId: 'fromStatusId',
          headerName: translate('statusConstraint.fromStatus'),
          minWidth: 170,
          // A getter in place of a field, so that the grid sorts and filters by the name shown and
          // not by the id.
          valueGetter: ({ data }) => nameOf(data?.fromStatusId),
        },
        {
          colId: 'toStatusId',
          headerName: translate('statusConstraint.toStatus'),
          minWidth: 160,
          valueGetter: ({ data }) => nameOf(data?.toStatusId),
        },
        {
          colId: 'fields',
          headerName: translate('statusConstraint.fields'),
          minWidth: 156,
          filter: 'agNumberColumnFilter',
          // The cell holds a count, which is what the number filter compares. A constraint without
          // a list counts as 0.
          valueGetter: ({ data }) => data?.fields?.length ?? 0,
        },
        {
          colId: 'isActive',
          headerName: translate('statusConstraint.isActive'),
          minWidth: 114,
          valueGetter: ({ data }) =>
            translate(data?.isActive ? 'statusConstraint.yes' : 'statusConstraint.no'),
        },
      ];
    },
    [names],
  );

  const remove = useDeleteRecord<StatusConstraint>({
    question: t('statusConstraint.deleteTitle'),
    nameOf: ({ name }) => name,
    warning: t('statusConstraint.deleteText'),
    confirmText: t('statusConstraint.confirmDelete'),
    remove: deleteStatusConstraint,
    deletedText: t('statusConstraint.deleteSuccessToast'),
    failedText: t('statusConstraint.deleteErrorToast'),
    hidesReason: true,
    // The deletion does not wait for this read; `void` marks the promise as left to itself on
    // purpose.
    onDeleted: () => void constraints.reload(),
  });

  return (
    <RecordPage<StatusConstraint>
      title={t('statusConstraint.title')}
      description={t('statusConstraint.pageDescription')}
      feature={features.TaskStatus}
      hasLegacyPermission={isAdmin()}
      read={constraints}
      columns={columns}
      hasNoExport
      emptyText={t('records.noConstraints')}
      addLabel={t('statusConstraint.add')}
      onAdd={() => setEdited(emptyConstraint())}
      onOpen={(constraint) => setEdited({ ...constraint, fields: constraint.fields ?? [] })}
      actionsLabel=""
      actionsWidth={100}
      rowActions={(constraint) => (
        <AccessDeleteIconButton
          featureCode={features.TaskStatus}
          permission={deletion}
          hasLegacyPermission={isAdmin()}
          title={t('statusConstraint.delete')}
          onClick={() => remove(constraint)}
        />
      )}
    >
      {edited && (
        <StatusConstraintForm
          isReadOnly={Boolean(edited.id) && !mayEdit}
          constraint={edited}
          onClose={() => setEdited(undefined)}
          onSaved={() => void constraints.reload()}
        />
      )}
    </RecordPage>
  );
}
