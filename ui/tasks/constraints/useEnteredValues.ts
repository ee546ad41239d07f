import { useCallback } from 'react';
import { draftsOf, type Drafts } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import type { ConstraintValue } from '@/core/types/statusConstraint';
import type { EnteredValues } from './constraintValues';

/** They are there again in the task's full page, and after a copy was made of it. */
export const valuesOfTab = draftsOf<EnteredValues>('ruleValues');
export const valuesOfPrompt = draftsOf<EnteredValues>();
const nothing = (): EnteredValues => ({});

/** What is entered for the constraints of a task and not saved yet. */
export function useEnteredValues(drafts: Drafts<EnteredValues>, taskId: number) {
  const { value: entered, type, mayClose, closeWith } = useStartedDraft(drafts, taskId, nothing);
  const enter = useCallback(
    (value: ConstraintValue) => type((old) => ({ ...old, [value.fieldId]: value })),
    [type],
  );
  /** What was entered since in the same fields stays. */
  const drop = (values: readonly ConstraintValue[]) =>
    type((old) => Object.fromEntries(Object.entries(old).filter(([, value]) => !values.includes(value))));
  return { entered, enter, drop, mayClose, closeWith };
}

export type OpenValues = ReturnType<typeof useEnteredValues>;
