/*
 * Draws the crossed-out filter as an icon button. It holds no filter state: the clearing is up to
 * the caller's `onClick`.
 */
import { useTranslation } from 'react-i18next';
import { FilterX } from 'lucide-react';
import { IconButton, type IconButtonProps } from './IconButton';

/** Clears all filters of its screen. */
export function ClearFiletrIconButton({ onClick, title }: Pick<IconButtonProps, 'onClick' | 'title'>) {
  const { t } = useTranslation();
  return (
    <IconButton onClick={onClick} title={title} ariaLabel={title || t('buttons.resetFilters')}>
      <FilterX size={18} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
