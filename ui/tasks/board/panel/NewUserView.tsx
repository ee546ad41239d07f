/*
 * Asks for a name and whether to share, then saves the board's present settings as a view. The
 * name and the sharing flag live in the parent, which also builds the view through `makeView`. On
 * success the view is reported, the form closed and a toast shown, in that order; on failure a
 * message appears and the form stays open with its input.
 */
import { useState } from 'react';
import { AccessButton } from '@/core/access/accessButtons';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { useWhileShown } from '@/core/hooks/useWhileShown';
import { succeeded } from '@/core/http/apiEnvelope';
import { requestIdOf } from '@/core/http/requestIdOf';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { RadioToggleWidget } from '@/core/controls/fields/RadioToggleWidget';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { sharedOption } from './sharedOption';
import type { UserView } from './userView';
import { createUserView } from './userViewService';

interface Props {
  viewName: string;
  setViewName: (name: string) => void;
  isShared: boolean;
  setShared: (on: boolean) => void;
  /**
   * Called at each save, so a second attempt sends the input as it is by then.
   */
  makeView: () => UserView;
  /**
   * Gets the view as it was sent, not the server's reply.
   */
  onSaved: (view: UserView) => void;
  onClose: () => void;
}

export function NewUserView({
  viewName,
  setViewName,
  isShared,
  setShared,
  makeView,
  onSaved,
  onClose,
}: Props) {
  const { busy, run } = useOneAtATime();
  // One object for the life of this form. Its identity stays the same across renders, which gives
  // `requestIdOf` a steady key when a save is repeated.
  const [form] = useState(() => ({}));
  // Called after an await, when the user may already have left the form.
  const closeThis = useWhileShown(onClose);
  const save = async () => {
    const view = makeView();
    const body = (await createUserView(view, requestIdOf(form, view)))?.data;
    if (!succeeded(body)) {
      showErrorMessages(body?.errorMessage, 'Failed to save view.');
      return;
    }
    onSaved(view);
    closeThis();
    showSuccessToast('View saved successfully.');
  };
  return (
    <section className="user-views-new">
      <label className="form-label" htmlFor="user-view-name">
        Please name this view
      </label>
      <InputV2
        id="user-view-name"
        placeHolder="Name of the view"
        autoComplete="off"
        value={viewName}
        onChange={({ target }) => setViewName(target.value)}
      />
      <p className="form-label">Share this view with others</p>
      <RadioToggleWidget
        items={sharedOption}
        selectedValue={Number(isShared)}
        onSelect={({ value }) => setShared(value === 1)}
      />
      <AccessButton
        featureCode={features.Task}
        permission={[permissions.create]}
        type="primary"
        label="Save This View"
        disabled={busy}
        onClick={() => void run(save)}
      />
    </section>
  );
}
