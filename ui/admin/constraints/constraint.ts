/*
 * Defines what a constraint looks like while it is edited, the values that a new constraint and a
 * new field start with, the choice of field types, and the check made before a save. The edited
 * type is looser than the stored one so that a half-filled form fits it, and `findConstraintFault`
 * says what is still lacking.
 */
import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
import type { OptionItem } from '@/core/types/optionItem';
import {
  StatusConstraintFieldType,
  type StatusConstraint,
  type StatusConstraintField,
} from '@/core/types/statusConstraint';

/** Untouched fields of a new constraint are absent; a status that was taken back is null. */
export type EditedConstraint = Omit<Partial<StatusConstraint>, 'toStatusId' | 'fields'> & {
  toStatusId?: number | null;
  fields: StatusConstraintField[];
};

/**
 * A function and not a constant, so that each new constraint gets a `fields` array of its own.
 */
export const emptyConstraint = (): EditedConstraint => ({ name: '', isActive: true, fields: [] });

export const newField = (): StatusConstraintField => ({
  label: '',
  fieldType: StatusConstraintFieldType.Text,
  isRequired: true,
});

/**
 * Built again at each render from `t`, so the labels follow the current language while the values
 * stay the same.
 */
export function useStatusConstraintFieldTypes(): OptionItem<number>[] {
  const { t } = useTranslation();
  return [
    { label: t('statusConstraint.fieldTypes.text'), value: StatusConstraintFieldType.Text },
    { label: t('statusConstraint.fieldTypes.number'), value: StatusConstraintFieldType.Number },
    { label: t('statusConstraint.fieldTypes.date'), value: StatusConstraintFieldType.Date },
    { label: t('statusConstraint.fieldTypes.dropdown'), value: StatusConstraintFieldType.Dropdown },
    { label: t('statusConstraint.fieldTypes.boolean'), value: StatusConstraintFieldType.Boolean },
    { label: t('statusConstraint.fieldTypes.document'), value: StatusConstraintFieldType.Document },
  ];
}

/**
 * Returns only the first fault, in the order name, target status, fields, labels; undefined means
 * that none was found. A name of '  ' with no target status therefore reports the name alone.
 * `fromStatusId` is not checked, since leaving it empty means any status.
 */
export function findConstraintFault(t: TFunction, { name, toStatusId, fields }: EditedConstraint) {
  if (!name?.trim()) return { field: 'name', text: t('statusConstraint.enterNameError') } as const;
  if (!toStatusId) {
    return { field: 'toStatusId', text: t('statusConstraint.selectToStatusError') } as const;
  }
  if (fields.length === 0) return { field: 'fields', text: t('statusConstraint.addFieldError') } as const;
  if (fields.some(({ label }) => !label?.trim())) {
    return { field: 'fields', text: t('statusConstraint.fieldLabelError') } as const;
  }
  return undefined;
}
