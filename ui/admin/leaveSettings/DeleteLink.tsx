/*
 * Renders the delete link of a leave settings row, bound to the delete permission of that feature;
 * the caller's `onClick` does the deleting.
 */
import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';

const deletion = [permissions.delete];

interface Props {
  /** What the row holds. */
  of: string;
  onClick: () => void;
}

export function DeleteLink({ of, onClick }: Props) {
  const { t } = useTranslation();
  // Used twice: as visible text and, with the row's content, as accessible name, such as "Delete:
  // Sick leave".
  const label = t('publicHolidays.delete');
  return (
    <AccessInlineButton
      featureCode={features.LeaveSettings}
      permission={deletion}
      className="link-button leave-delete"
      aria-label={`${label}: ${of}`}
      onClick={onClick}
    >
      {label}
    </AccessInlineButton>
  );
}
