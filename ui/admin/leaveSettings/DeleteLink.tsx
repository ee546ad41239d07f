import { useTranslation } from 'react-i18next';

interface Props {
  /** What the row holds. */
  of: string;
  onClick: () => void;
}

export function DeleteLink({ of, onClick }: Props) {
  const { t } = useTranslation();
  const label = t('publicHolidays.delete');
  return (
    <button
      type="button"
      className="link-button leave-delete"
      aria-label={`${label}: ${of}`}
      onClick={onClick}
    >
      {label}
    </button>
  );
}
