/*
 * Draws one button that opens a menu of imports, after filtering the given items down to those the
 * current user may create. The filter runs on each render, so the button goes away when access no
 * longer allows an entry. Whether the menu is open is held by usePopupMenu, whose ref and key
 * handler sit on the wrapper around both button and menu. Choosing an entry closes the menu and
 * then runs that entry's own callback.
 */
import { ChevronDown, Upload } from 'lucide-react';
import { useId } from 'react';
import { useAccess } from '@/core/access/useAccess';
import { OutlineIcon } from '@/core/controls/icons/OutlineIcon';
import { usePopupMenu } from '@/core/controls/menus/usePopupMenu';
import type { FeatureCode } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import './ClientImportMenu.css';

export interface ImportMenuItem {
  /** Only who may create here is offered the entry. */
  featureCode: FeatureCode;
  /**
   * Serves as the React key as well, so two entries of one menu need different labels.
   */
  label: string;
  description: string;
  /** Lines in a box of 24 by 24. */
  iconPath: string;
  onClick: () => void;
}

interface Props {
  label: string;
  items: readonly ImportMenuItem[];
}

const create = [permissions.create];

/** What can be imported, behind one button; no button when nothing may be. */
export function ClientImportMenu({ label, items }: Props) {
  const access = useAccess();
  const menuId = useId();
  const { isOpen, setOpen, ref, onKeyDown } = usePopupMenu<HTMLDivElement>();
  // While access is still undefined the optional call yields undefined, so no entry passes and
  // nothing shows.
  const offered = items.filter(({ featureCode }) =>
    access?.can({ feature: featureCode, permissions: create, hasLegacyPermission: true }),
  );
  // This return has to stay below the hooks, which React needs called in the same order on each
  // render.
  if (offered.length === 0) return null;
  return (
    <div ref={ref} className="import-menu" onKeyDown={onKeyDown}>
      <button
        type="button"
        className="button button-outline-primary"
        aria-haspopup="menu"
        aria-expanded={isOpen}
        aria-controls={isOpen ? menuId : undefined}
        onClick={() => setOpen(!isOpen)}
      >
        <Upload size={16} strokeWidth={1.5} aria-hidden />
        {label}
        <ChevronDown size={14} strokeWidth={1.75} aria-hidden />
      </button>
      {isOpen && (
        <div id={menuId} role="menu" className="header-menu">
          {offered.map(({ label: title, description, iconPath, onClick }) => (
            <button
              key={title}
              type="button"
              role="menuitem"
              className="header-menu-item"
              onClick={() => {
                setOpen(false);
                onClick();
              }}
            >
              <OutlineIcon size={18} box={24}>
                <path d={iconPath} />
              </OutlineIcon>
              <span className="header-menu-text">
                {title}
                <small>{description}</small>
              </span>
            </button>
          ))}
        </div>
      )}
    </div>
  );
}
