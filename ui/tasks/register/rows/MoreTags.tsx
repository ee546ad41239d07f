/*
 * Draws the button with the number of hidden tags and, while it is open, the popover with the
 * tags. The open state lives here; TagPopover asks for closing through onClose.
 */
import { useCallback, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { TaskTag } from '@/core/types/taskTag';
import { TagPopover } from './TagPopover';

interface Props {
  tags: readonly TaskTag[];
  hidden: number;
}

/** Stands for the tags that didn't fit and shows all of them. */
export function MoreTags({ tags, hidden }: Props) {
  const { t } = useTranslation();
  // The popover needs the element to place itself and to tell clicks on it from clicks outside.
  const button = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  // Kept stable, as TagPopover renews its key listener whenever onClose changes.
  const close = useCallback(() => setOpen(false), []);
  return (
    <>
      <button
        ref={button}
        type="button"
        className="tag-strip-more"
        title={t('taskList.showAllTags')}
        aria-label={t('taskList.showAllTags')}
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        {t('taskList.moreTags', { count: hidden })}
      </button>
      {isOpen && <TagPopover tags={tags} button={button} onClose={close} />}
    </>
  );
}
