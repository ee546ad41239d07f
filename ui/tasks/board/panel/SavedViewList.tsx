/*
 * Lists the stored views with buttons to load and to delete them. The list belongs to the parent:
 * a deletion is sent from here, but only its id is reported, and the row goes when the parent
 * passes a shorter list. A load is handed on without any request.
 */
import { Users } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { AccessButton, AccessDeleteIconButton } from '@/core/access/accessButtons';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import type { UserView } from './userView';
import { deleteUserView } from './userViewService';

interface Props {
  /** None until they are read. */
  views?: readonly UserView[];
  /** Given when they could not be read. */
  retry?: () => void;
  /**
   * Gets the whole record instead of an id, so a view that has no id yet can be loaded too.
   */
  onLoad: (view: UserView) => void;
  /**
   * Called only after the server has confirmed the deletion.
   */
  onDeleted: (id: number) => void;
}

export function SavedViewList({ views, retry, onLoad, onDeleted }: Props) {
  const { t } = useTranslation();
  // Each deletion passes its view's id to `run` as well, which tells the rows apart.
  const { run } = useOneAtATime();
  const remove = async (id: number) => {
    const body = (await deleteUserView(id))?.data;
    if (!succeeded(body)) {
      // Returning here skips `onDeleted`, so the row stays and the deletion can be tried again.
      showErrorMessages(body?.errorMessage, 'Failed to delete view.');
      return;
    }
    onDeleted(id);
    showSuccessToast('View deleted successfully.');
  };
  // A missing list and an empty one differ: the notice needs a length of 0, so it does not show
  // before the views are read. A view without an id has no delete button, as there is nothing to
  // name it by in the request. Its key comes from its position: the third row would get `new-2`.
  return (
    <section>
      <h3>Saved Views of Task Board</h3>
      {retry && <ReadFailed retry={retry} />}
      {views?.length === 0 && <p className="empty-state">{t('records.noViews')}</p>}
      <table className="user-views-list">
        <tbody>
          {views?.map((view, i) => (
            // Names may repeat, and a view just saved has no id yet.
            <tr key={view.id ?? `new-${i}`}>
              <th scope="row">
                {view.viewName || <i>{t('records.unnamedView')}</i>}
                {view.isShared && <Users size={14} aria-label={t('spoken.shared')} />}
              </th>
              <td>
                <AccessButton
                  featureCode={features.Task}
                  permission={[permissions.view]}
                  type="outline-primary"
                  label="Load this view"
                  onClick={() => onLoad(view)}
                />
              </td>
              <td>
                {view.id !== undefined && (
                  <AccessDeleteIconButton
                    featureCode={features.Task}
                    permission={[permissions.delete]}
                    title="Delet this view"
                    ariaLabel={t('spoken.deleteView', { name: view.viewName })}
                    onClick={() => void run(() => remove(Number(view.id)), view.id)}
                  />
                )}
              </td>
            </tr>
          ))}
        </tbody>
      </table>
    </section>
  );
}
