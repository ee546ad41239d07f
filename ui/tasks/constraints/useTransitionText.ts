import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { getAllTaskStatus } from '@/core/api/statusConstraintService';
import type { Lookup } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import type { StatusConstraint } from '@/core/types/statusConstraint';
import type { TaskStatus } from '@/core/types/taskStatus';

type Transition = Partial<Pick<StatusConstraint, 'fromStatusId'>> & { toStatusId?: number | null };

/** Two parts of one tab ask for them at the same time. */
const firmStatuses: Lookup<TaskStatus> = { key: 'firmStatuses', read: () => getAllTaskStatus() };

/** Reads the status names once and gives the text for the status change that a constraint guards. */
export function useTransitionText(): (constraint: Transition) => string {
  const { t } = useTranslation();
  const { list: statuses, isKnown, failed } = useLookup(firmStatuses, { always: true });
  const names = useMemo(() => new Map(statuses.map(({ id, name }) => [id, name])), [statuses]);
  return useCallback(
    ({ fromStatusId, toStatusId }) => {
      const nameOf = (id?: number | null) =>
        id ? (names.get(id) ?? (isKnown || failed ? String(id) : '…')) : t('statusConstraint.anyStatus');
      return t('statusConstraint.transition', { from: nameOf(fromStatusId), to: nameOf(toStatusId) });
    },
    [names, isKnown, failed, t],
  );
}
