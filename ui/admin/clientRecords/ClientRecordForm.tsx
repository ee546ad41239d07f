/*
 * Frames the fields that a record list passes in with a heading, a cancel button and a save
 * button. Values, checks and saving belong to the given form object, whose submit runs on save.
 * While that object is busy the fields are inert and both buttons disabled, so the values can't be
 * changed under a running save.
 */
import { useEffect, useRef, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessInlineButton } from '@/core/access/accessElements';
import type { RecordForm } from '@/core/records/useRecordForm';
import type { FeatureCode } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';

interface Props<T extends object> {
  form: RecordForm<T>;
  feature: FeatureCode;
  /**
   * Decides only which permission the save button asks for, create or edit; the saving itself
   * doesn't depend on it.
   */
  isNew: boolean;
  /** Also on the button that saves. */
  title: string;
  onCancel: () => void;
  children: ReactNode;
}

const create = [permissions.create];
const edit = [permissions.edit];

/** The form above the list, in the same dialog. */
export function ClientRecordForm<T extends object>({
  form,
  feature,
  isNew,
  title,
  onCancel,
  children,
}: Props<T>) {
  const { t } = useTranslation();
  // Placed around the children, as this component doesn't know which fields it is given. The first
  // input or select inside takes the focus on mounting; with neither, nothing happens.
  const fields = useRef<HTMLDivElement>(null);
  // The card that was pressed may be far below.
  useEffect(() => fields.current?.querySelector<HTMLElement>('input, select')?.focus(), []);
  return (
    <section className="client-panel-form" aria-label={title}>
      <h3>{title}</h3>
      <div ref={fields} inert={form.busy}>
        {children}
      </div>
      <div className="client-panel-buttons">
        <button
          type="button"
          className="button button-outline-primary"
          disabled={form.busy}
          onClick={onCancel}
        >
          {t('common.cancel')}
        </button>
        <AccessInlineButton
          featureCode={feature}
          permission={isNew ? create : edit}
          className="button button-primary"
          disabled={form.busy}
          onClick={form.submit}
        >
          {title}
        </AccessInlineButton>
      </div>
    </section>
  );
}
