/*
 * Puts a save icon into IconButton; the translated word for saving becomes the accessible name
 * when there is no title, and then no tooltip shows.
 */
import { Save } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { IconButton, type IconButtonProps } from './IconButton';
import './SaveIconButton.css';

export function SaveIconButton({ onClick, title }: Pick<IconButtonProps, 'onClick' | 'title'>) {
  const { t } = useTranslation();
  return (
    <IconButton
      className="save-icon-button"
      onClick={onClick}
      title={title}
      ariaLabel={title || t('common.save')}
    >
      <Save size={16} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
