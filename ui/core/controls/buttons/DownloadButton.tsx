/*
 * Draws an outlined download button whose text is always the translated one; callers choose just
 * the tooltip and the click.
 */
import { FileDown } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { ButtonProps } from './Button';

export function DownloadButton({ onClick, title }: Pick<ButtonProps, 'onClick' | 'title'>) {
  const { t } = useTranslation();
  return (
    <button type="button" className="button button-outline-primary" title={title} onClick={onClick}>
      <FileDown size={16} strokeWidth={1.5} aria-hidden />
      {t('common.downloadRegister')}
    </button>
  );
}
