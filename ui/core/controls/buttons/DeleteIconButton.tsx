/*
 * Draws a bin as an icon button and hands other button props through. The caller's class is added
 * to the button's own, and the accessible name is the first non-empty one of `ariaLabel`, title
 * and translated word.
 */
import { useTranslation } from 'react-i18next';
import { Trash2 } from 'lucide-react';
import { IconButton, type IconButtonProps } from './IconButton';
import './actionColours.css';

interface Props extends Omit<IconButtonProps, 'children'> {
  /** Size and colour of the icon. */
  width?: number;
  height?: number;
  color?: string;
}

export function DeleteIconButton({
  className = '',
  width = 16,
  height = 16,
  color,
  ariaLabel,
  ...button
}: Props) {
  const { t } = useTranslation();
  return (
    <IconButton
      {...button}
      className={`delete-icon-button ${className}`}
      ariaLabel={ariaLabel || button.title || t('actionLegend.delete')}
    >
      <Trash2 width={width} height={height} color={color} strokeWidth={1.5} aria-hidden />
    </IconButton>
  );
}
