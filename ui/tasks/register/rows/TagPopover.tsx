/*
 * Shows a row's tags in a small box beside the button that opened it. The box is placed once it is
 * in the document, and it reports through onClose when a click outside, a move of the button or
 * Escape should end it; the parent then removes it.
 */
import { useEffect, useLayoutEffect, useRef, type RefObject } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { standBeside } from '@/core/controls/standBeside';
import { useCloseWhenMoved } from '@/core/hooks/useCloseWhenMoved';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import type { TaskTag } from '@/core/types/taskTag';
import { TaskTagChip } from '@/tasks/tags/TaskTagChip';

const POPOVER_WIDTH = 232;

interface Props {
  tags: readonly TaskTag[];
  button: RefObject<HTMLElement | null>;
  onClose: () => void;
}

/** All tags of a row below the button that stands for the hidden ones. */
export function TagPopover({ tags, button, onClose }: Props) {
  const { t } = useTranslation();
  const popover = useRef<HTMLDivElement>(null);
  // The button counts as inside. Otherwise a click on it could close the box first and its own
  // toggle open it again.
  useOnClickOutside([button, popover], onClose);
  useCloseWhenMoved(button, onClose);

  // A layout effect runs before the browser paints, so the box isn't seen at an unplaced position
  // first.
  useLayoutEffect(() => standBeside(popover.current, button.current, { gap: 6, edge: 12 }), [button]);

  useEffect(() => {
    const onKeyDown = (event: KeyboardEvent) => event.key === 'Escape' && onClose();
    document.addEventListener('keydown', onKeyDown);
    return () => document.removeEventListener('keydown', onKeyDown);
  }, [onClose]);

  // Drawn into the body so that no scrolling table cuts it off. React events inside it still
  // bubble to the row's components.
  return createPortal(
    <div ref={popover} className="tag-popover" style={{ width: POPOVER_WIDTH }}>
      <h4>{t('columnDefs.tags')}</h4>
      <div>
        {tags.map((tag) => (
          <TaskTagChip key={tag.id} tag={tag} size="xs" />
        ))}
      </div>
    </div>,
    document.body,
  );
}
