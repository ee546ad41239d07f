/*
 * Draws a collapsible section of a board and leaves out its costly content when that can't be
 * seen. Two conditions decide together: the reader's own open or closed state, and whether the
 * section is near the window. The children are mounted only when both hold, so state kept inside
 * them is lost on closing or scrolling far away.
 */
import { ChevronDown, ChevronRight } from 'lucide-react';
import { useRef, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useIsNear } from '../hooks/useIsNear';
import './CardGroup.css';

interface Props {
  name: string;
  isClosedAtFirst?: boolean;
  isDrawnAtFirst?: boolean;
  /** Stands in the header while the group is closed. */
  summary: ReactNode;
  /** Buttons at the header's end. */
  actions?: ReactNode;
  /** Drawn only while the group is open and near the window. */
  children: ReactNode;
}

/** One group of a board. */
export function CardGroup({
  name,
  isClosedAtFirst = false,
  isDrawnAtFirst = true,
  summary,
  actions,
  children,
}: Props) {
  const { t } = useTranslation();
  // The prop gives only the starting value; changing it later neither opens nor closes the group.
  const [isExpanded, setExpanded] = useState(!isClosedAtFirst);
  const section = useRef<HTMLElement>(null);
  // An open group that is not near keeps this height as its minimum, so the page doesn't jump; 420
  // pixels stand in while no height is given.
  const { isNear, height = 420 } = useIsNear(section, isDrawnAtFirst);

  const toggle = () => setExpanded((open) => !open);
  const verb = isExpanded ? t('buttons.collapse') : t('buttons.expand');
  const Chevron = isExpanded ? ChevronDown : ChevronRight;
  return (
    <section
      ref={section}
      className="board-group"
      aria-label={name}
      style={isExpanded && !isNear ? { minHeight: height } : undefined}
    >
      <header className="board-group-header">
        <button
          type="button"
          className="icon-button"
          title={verb}
          aria-label={t(isExpanded ? 'spoken.collapseGroup' : 'spoken.expandGroup', { name })}
          aria-expanded={isExpanded}
          onClick={toggle}
        >
          <Chevron size={16} aria-hidden />
        </button>
        <h3 onClick={toggle}>{name}</h3>
        {!isExpanded && summary}
        {actions && <div className="board-group-actions">{actions}</div>}
      </header>
      {isExpanded && isNear && children}
    </section>
  );
}
