/*
 * Lists the constraints linked to a task, project or schedule, and lets an admin add and remove
 * links. Two reads feed it: the links of this entity and, for an admin, all constraints, from
 * which those still to be offered are worked out. `add` and `remove` both send their request first
 * and then pass the reply to `finish`, which changes the shown list, reads it again and tells the
 * parent. A refused change leaves the list as it was.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  addStatusConstraintLink,
  getAllStatusConstraints,
  getStatusConstraintLinks,
  removeStatusConstraintLink,
} from '@/core/api/statusConstraintService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { asOptions } from '@/core/controls/selects/asOptions';
import { Dropdown } from '@/core/controls/selects/Dropdown';
import { isAdmin } from '@/core/session/loginStore';
import type { StatusConstraint, StatusConstraintEntityType } from '@/core/types/statusConstraint';
import { useTransitionText } from './useTransitionText';
import './StatusConstraintLinks.css';

interface Props {
  entityType: StatusConstraintEntityType;
  /** Task, project or schedule id. */
  entityId: number;
  showDefaultsHint?: boolean;
  /** Runs after every link that was added or removed. */
  onChanged?: () => void;
}

/** The status constraints that guard a task, or that new tasks of a project or schedule start with. */
export function StatusConstraintLinks(props: Props) {
  // The key makes another entity a new component, so that a choice made for one project is not
  // carried over to the next.
  return <Links key={`${props.entityType}-${props.entityId}`} {...props} />;
}

function Links({ entityType, entityId, showDefaultsHint = false, onChanged }: Props) {
  const { t } = useTranslation();
  const transitionOf = useTransitionText();
  // The picked constraint's id as the dropdown's text; empty means none and disables the add
  // button.
  const [choice, setChoice] = useState('');
  const { run } = useOneAtATime();
  const read = useLatestRead(
    entityId,
    async () => (await getStatusConstraintLinks(entityType, entityId))?.data?.model,
  );
  const { data: linked, reload, setData } = read;
  // Without this right the second read gets no key, and neither the remove buttons nor the row for
  // adding is drawn.
  const canChange = isAdmin();
  const constraints = useLatestRead(
    canChange ? 'constraints' : undefined,
    async () => (await getAllStatusConstraints())?.data?.model,
  );
  // Nothing is offered before the links are known, as a linked constraint could be picked again.
  // With 1, 2 and 3 existing, 3 inactive and 1 linked, only 2 is offered.
  const offered = linked
    ? (constraints.data ?? []).filter(
        ({ id, isActive }) => isActive && !linked.some((link) => link.id === id),
      )
    : [];

  /** The list follows at once: until it is read again, a second press would ask for the same once more. */
  const finish = (
    body: ApiEnvelope | undefined,
    text: string,
    change: (linked: StatusConstraint[]) => StatusConstraint[],
  ) => {
    // A missing reply has no body and lands here like a refusal. The false tells `add` to keep the
    // choice, so that it can be sent again without picking it anew.
    if (!succeeded(body)) {
      showErrorToast(t('statusConstraint.linkErrorToast'));
      return false;
    }
    showSuccessToast(text);
    // Before the first read has succeeded there is no list to change, and it stays undefined
    // instead of becoming a partial one.
    setData((old) => old && change(old));
    // Not awaited: the list already shows the change, and the new read replaces it with what the
    // server holds.
    void reload();
    onChanged?.();
    return true;
  };
  const add = async () => {
    const reply = await addStatusConstraintLink(Number(choice), entityType, entityId);
    // Ids are numbers and the choice is text, hence the conversion. `offered` is the list from the
    // render in which the button was pressed, so it still holds the picked constraint after the
    // request.
    const added = offered.filter(({ id }) => String(id) === choice);
    // Once linked, the constraint is no longer offered, so the choice has to be emptied or it
    // would name an option that is gone.
    if (finish(reply?.data, t('statusConstraint.linkAddedToast'), (old) => [...old, ...added])) setChoice('');
  };
  // Its run is keyed by the constraint's id, so each link has a key of its own, while `add` runs
  // without one.
  const remove = async (id: number) => {
    const reply = await removeStatusConstraintLink(id, entityType, entityId);
    finish(reply?.data, t('statusConstraint.linkRemovedToast'), (old) =>
      old.filter((link) => link.id !== id),
    );
  };

  return (
    <div className="constraint-links">
      {showDefaultsHint && <p className="constraint-links-hint">{t('statusConstraint.defaultsHint')}</p>}
      {read.failed && !linked && <ReadFailed retry={() => void reload()} />}
      {linked?.length === 0 && <p className="constraint-links-hint">{t('statusConstraint.noLinks')}</p>}
      <ul>
        {linked?.map((constraint) => (
          <li key={constraint.id} className="constraint-link">
            <div className="constraint-link-text">
              <strong>{constraint.name}</strong>
              <span>
                {`${transitionOf(constraint)} · ${(constraint.fields ?? []).map(({ label }) => label).join(', ')}`}
              </span>
            </div>
            {canChange && (
              <button
                type="button"
                className="icon-button"
                title={t('statusConstraint.removeLink')}
                aria-label={`${t('statusConstraint.removeLink')}: ${constraint.name}`}
                onClick={() => void run(() => remove(constraint.id), constraint.id)}
              >
                ×
              </button>
            )}
          </li>
        ))}
      </ul>
      {linked && constraints.failed && <ReadFailed retry={() => void constraints.reload()} />}
      {canChange && offered.length > 0 && (
        <div className="constraint-links-add">
          <Dropdown
            id={`sc-link-select-${entityType}-${entityId}`}
            name="constraintId"
            ariaLabel={t('statusConstraint.selectConstraint')}
            data={[{ value: '', label: t('statusConstraint.selectConstraint') }, ...asOptions(offered)]}
            currentValue={choice}
            onValueChange={({ target }) => setChoice(target.value)}
          />
          <button
            type="button"
            className="button button-outline-primary"
            disabled={!choice}
            onClick={() => void run(add)}
          >
            {t('statusConstraint.addLink')}
          </button>
        </div>
      )}
    </div>
  );
}
