/*
 * Shows an icon button that opens a dialog for saving the board's present settings under a name
 * and for loading or deleting saved ones. The list of views is held here and handed to the
 * dialog's two parts. Saving and deleting change that list directly, without another read.
 * Settings travel as JSON text in both directions.
 */
import { LayoutGrid } from 'lucide-react';
import { useState } from 'react';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { IconBtn } from '@/core/board/IconBtn';
import { NewUserView } from './NewUserView';
import { SavedViewList } from './SavedViewList';
import type { UserView, UserViewConfig } from './userView';
import { getUserViews } from './userViewService';
import './UserViewContainer.css';

/**
 * Serves as the key of the read, the page asked for and the pageName of new views. The three have
 * to agree, or a saved view would be missing from the list at the next read.
 */
const PAGE = 'TaskBoard';

interface Props {
  /** The board's present state. */
  filters: UserViewConfig;
  /** Receives a view's stored settings as they are. */
  onUserViewLoad: (config: string) => void;
}

/** Keeps the board's filters under names and brings them back. */
export function UserViewContainer({ filters, onUserViewLoad }: Props) {
  const [isOpen, setOpen] = useState(false);
  // What was typed is there again when the dialog is opened anew.
  const [viewName, setViewName] = useState('');
  // Held outside the dialog like the name, since the dialog's content is unmounted on closing.
  const [isShared, setShared] = useState(false);
  // Without a reply the optional chaining leaves the views undefined. That is why the updates
  // below start from an empty list: saving before any read has succeeded gives a list of one. A
  // retry is offered only while failed is set.
  const {
    data: views,
    failed,
    reload,
    setData: setViews,
  } = useLatestRead(PAGE, async () => (await getUserViews(PAGE))?.data);
  const close = () => setOpen(false);

  return (
    <>
      <IconBtn title="User Views" onClick={() => setOpen(true)}>
        <LayoutGrid size={17} aria-hidden />
      </IconBtn>
      {isOpen && (
        <SideModal title="User Views" onClose={close} onOkClick={close}>
          <div className="user-views">
            <NewUserView
              viewName={viewName}
              setViewName={setViewName}
              isShared={isShared}
              setShared={setShared}
              makeView={() => ({ viewName, isShared, config: JSON.stringify(filters), pageName: PAGE })}
              onSaved={(view: UserView) => setViews((old = []) => [...old, view])}
              onClose={close}
            />
            <SavedViewList
              views={views}
              retry={failed ? () => void reload() : undefined}
              onDeleted={(id) => setViews((old = []) => old.filter((view) => view.id !== id))}
              onLoad={(view) => {
                // The settings go out before the dialog closes, so an error thrown by the receiver
                // would leave it open.
                onUserViewLoad(view.config);
                close();
              }}
            />
          </div>
        </SideModal>
      )}
    </>
  );
}
