/*
 * Shows one document with its name, size and day of creation, and a menu that hands viewing and
 * deleting back to the parent.
 */
import { memo, useMemo } from 'react';
import { localDateFormat, toInstant } from '@/core/format/dates';
import type { TaskAttachment } from '@/core/types/taskAttachment';
import { MoreMenuPopout } from '@/core/controls/menus/MoreMenuPopout';
import { AttachmentIcon } from './AttachmentIcon';

interface Props {
  document: TaskAttachment;
  onView: (id: number) => void;
  /**
   * Takes the whole document, not just the id, because the question before deleting shows the file
   * name.
   */
  onDelete: (document: TaskAttachment) => void;
}

/**
 * The memo saves a render only while the parent passes the same document and the same two
 * functions.
 */
export const DocumentCard = memo(function DocumentCard({ document, onView, onDelete }: Props) {
  const { id, fileName, size, createdDate } = document;
  // Keeps the same array for the menu until the document or a handler changes.
  const actions = useMemo(
    () => [
      { label: 'View', onClick: () => onView(id) },
      { label: 'Delete', onClick: () => onDelete(document) },
    ],
    [id, document, onView, onDelete],
  );
  return (
    <article className="document-card">
      <AttachmentIcon />
      <div className="document-card-text">
        <h3 className="document-card-name">{fileName}</h3>
        <p className="document-card-facts">
          <span>{size} MB</span>
          <span>{localDateFormat(toInstant(createdDate)) || '--'}</span>
        </p>
      </div>
      <MoreMenuPopout items={actions} />
    </article>
  );
});
