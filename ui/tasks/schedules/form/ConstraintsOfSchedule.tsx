import { useTranslation } from 'react-i18next';
import { StatusConstraintEntityType } from '@/core/types/statusConstraint';
import { StatusConstraintLinks } from '@/tasks/constraints/StatusConstraintLinks';

/** The constraints that new tasks of the schedule start with; they are stored at once, apart from the form. */
export function ConstraintsOfSchedule({ scheduleId }: { scheduleId: number | undefined }) {
  const { t } = useTranslation();
  if (!scheduleId) return <p className="scheduler-form-hint">{t('statusConstraint.saveFirstHint')}</p>;
  return (
    <StatusConstraintLinks
      entityType={StatusConstraintEntityType.Scheduler}
      entityId={scheduleId}
      showDefaultsHint
    />
  );
}
