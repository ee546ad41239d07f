/*
 * Edits the list of fields that a constraint asks for, without keeping a copy of it. Adding,
 * changing and removing a row each build a new array and hand it to onChange; the screen follows
 * once the parent passes that array back as fields. The input for options appears only on rows
 * whose type is Dropdown.
 */
import { useTranslation } from 'react-i18next';
import { IconButton } from '@/core/controls/buttons/IconButton';
import { CrossIcon } from '@/core/controls/icons/CrossIcon';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { Dropdown } from '@/core/controls/selects/Dropdown';
import { StatusConstraintFieldType, type StatusConstraintField } from '@/core/types/statusConstraint';
import { newField, useStatusConstraintFieldTypes } from './constraint';
import './ConstraintFields.css';

interface Props {
  fields: readonly StatusConstraintField[];
  /**
   * Shown above the rows. While it is set, the rows with a blank label are also marked invalid;
   * without it a blank label goes unmarked.
   */
  fault?: string;
  /**
   * Gets the complete new list, not just the row that changed.
   */
  onChange: (fields: StatusConstraintField[]) => void;
}

/** The details that a constraint asks for. */
export function ConstraintFields({ fields, fault, onChange }: Props) {
  const { t } = useTranslation();
  // A select gives its value as a string, so the rows turn it back with Number; otherwise the
  // strict comparison with the Dropdown type would fail.
  const types = useStatusConstraintFieldTypes();
  // Rows are known by position alone. With three fields, change(1, { label: 'Weight' }) copies the
  // second with its new label and reuses the first and third objects. Only the named properties
  // are replaced: a row switched away from Dropdown keeps its options, and they reappear if it is
  // switched back. A field without isRequired shows as ticked, yet the value stays unset until the
  // box is used.
  const change = (index: number, part: Partial<StatusConstraintField>) =>
    onChange(fields.map((field, at) => (at === index ? { ...field, ...part } : field)));

  return (
    <section className="constraint-fields">
      <header>
        <h3>{t('statusConstraint.fields')}</h3>
        <button
          type="button"
          className="button button-outline-primary"
          onClick={() => onChange([...fields, newField()])}
        >
          {t('statusConstraint.addField')}
        </button>
      </header>
      <p className="constraint-fields-hint">{t('statusConstraint.fieldsHint')}</p>
      {fault && (
        <p className="record-field-why" role="alert">
          {fault}
        </p>
      )}
      {fields.length === 0 && <p className="constraint-fields-none">{t('statusConstraint.noFields')}</p>}
      {fields.map((field, index) => (
        <div key={index} className="constraint-field">
          <InputV2
            value={field.label}
            placeHolder={t('statusConstraint.fieldLabel')}
            aria-label={t('statusConstraint.fieldLabel')}
            aria-invalid={!!fault && !field.label.trim()}
            onChange={({ target }) => change(index, { label: target.value })}
          />
          <Dropdown
            data={types}
            ariaLabel={t('statusConstraint.fields')}
            currentValue={field.fieldType}
            onValueChange={({ target }) => change(index, { fieldType: Number(target.value) })}
          />
          <CheckBox
            label={t('statusConstraint.required')}
            checked={field.isRequired ?? true}
            onChange={({ target }) => change(index, { isRequired: target.checked })}
          />
          <IconButton
            title={t('statusConstraint.delete')}
            onClick={() => onChange(fields.filter((_, at) => at !== index))}
          >
            <CrossIcon />
          </IconButton>
          {field.fieldType === StatusConstraintFieldType.Dropdown && (
            <InputV2
              className="form-control constraint-field-options"
              value={field.options ?? ''}
              placeHolder={t('statusConstraint.optionsPlaceholder')}
              aria-label={t('statusConstraint.optionsPlaceholder')}
              onChange={({ target }) => change(index, { options: target.value })}
            />
          )}
        </div>
      ))}
    </section>
  );
}
