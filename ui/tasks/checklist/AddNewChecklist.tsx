/*
 * Renders a labelled button inside a list item, so it belongs within a list; what a click does is
 * up to the caller.
 */
import { useTranslation } from 'react-i18next';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';

/** The row that closes the list of steps. */
export function AddNewChecklist({ onClick }: { onClick: () => void }) {
  const { t } = useTranslation();
  return (
    <li className="task-checklist-add">
      <AddPlainButton width={25} height={25} label={t('checklist.addChecklistItem')} onClick={onClick} />
    </li>
  );
}
