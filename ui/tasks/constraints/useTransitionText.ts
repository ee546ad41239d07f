import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { getAllTaskStatus } from '@/core/api/statusConstraintService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { StatusConstraint } from '@/core/types/statusConstraint';

type Transition = Partial<Pick<StatusConstraint, 'fromStatusId'>> & { toStatusId?: number | null };

/** Reads the status names once and gives the text for the status change that a rule guards. */
export function useTransitionText(): (rule: Transition) => string {
  const { t } = useTranslation();
  const { data: statuses, loading } = useLatestRead('names', async () => (await getAllTaskStatus())?.data);
  const names = useMemo(() => new Map(statuses?.map(({ id, name }) => [id, name])), [statuses]);
  return useCallback(
    ({ fromStatusId, toStatusId }) => {
      const nameOf = (id?: number | null) =>
        id ? (names.get(id) ?? (loading ? '…' : String(id))) : t('statusConstraint.anyStatus');
      return t('statusConstraint.transition', { from: nameOf(fromStatusId), to: nameOf(toStatusId) });
    },
    [names, loading, t],
  );
}
