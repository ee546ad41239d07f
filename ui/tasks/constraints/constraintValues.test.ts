/*
 * Checks without rendering which required fields count as empty and how a dropdown's choices are
 * split. Each table row builds one constraint with one required field, whose label comes back only
 * when nothing is held for it.
 */
import { expect, it } from 'vitest';
import {
  StatusConstraintFieldType as FieldType,
  type ConstraintValue,
  type TaskStatusConstraintField,
} from '@/core/types/statusConstraint';
import { fieldOptions, missingLabels } from './constraintValues';

it.each<[string, number, boolean, Partial<ConstraintValue> | undefined, boolean]>([
  ['an untouched field that the task holds', FieldType.Text, true, undefined, false],
  ['an untouched empty field', FieldType.Text, false, undefined, true],
  ['an emptied number', FieldType.Number, true, { valueNumber: null }, true],
  ['the number 0', FieldType.Number, false, { valueNumber: 0 }, false],
  ['a cleared date', FieldType.Date, true, { valueDate: null }, true],
  ['the answer No', FieldType.Boolean, false, { valueBool: false }, false],
  ['the empty choice', FieldType.Dropdown, true, { valueText: '' }, true],
  ['blanks in a field of an unknown type', 99, true, { valueText: '  ' }, true],
  ['a document', FieldType.Document, false, { attachmentId: 3 }, false],
])('%s: missing or not', (_, fieldType, isFilled, value, isMissing) => {
  const field: TaskStatusConstraintField = { id: 1, label: 'A', isRequired: true, fieldType, isFilled };
  const rule = { constraintId: 1, name: '', isSatisfied: false, fields: [field] };
  // No entry leaves isFilled to decide; an entry outranks it, even a null one: { valueNumber: null
  // } on a filled field gives ['A'].
  expect(missingLabels([rule], value ? { 1: { fieldId: 1, ...value } } : {})).toEqual(isMissing ? ['A'] : []);
});

it('offers the trimmed choices and no empty one', () => {
  // The split gives five parts; the two empty ones, from '||' and the last '|', are filtered out.
  expect(fieldOptions({ options: ' Yes | No||Not applicable |' })).toEqual(['Yes', 'No', 'Not applicable']);
});
