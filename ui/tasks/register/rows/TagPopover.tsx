import { useEffect, useLayoutEffect, useRef, useState, type RefObject } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import type { TaskTag } from '@/core/types/taskTag';
import { placeBelow, topBeside } from '@/core/sheet/filters/placeBelow';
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
  const [place, setPlace] = useState({ top: 0, left: 0 });
  useOnClickOutside([button, popover], onClose);

  useLayoutEffect(() => {
    const box = button.current?.getBoundingClientRect();
    const height = popover.current?.offsetHeight ?? 0;
    if (box) setPlace({ ...placeBelow(box, POPOVER_WIDTH), top: topBeside(box, height) });
  }, [button]);

  useEffect(() => {
    const onKeyDown = (event: KeyboardEvent) => event.key === 'Escape' && onClose();
    // In the capture phase the scrolling of every box in the page is seen.
    document.addEventListener('scroll', onClose, true);
    document.addEventListener('keydown', onKeyDown);
    return () => {
      document.removeEventListener('scroll', onClose, true);
      document.removeEventListener('keydown', onKeyDown);
    };
  }, [onClose]);

  return createPortal(
    <div ref={popover} className="tag-popover" style={{ width: POPOVER_WIDTH, ...place }}>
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
