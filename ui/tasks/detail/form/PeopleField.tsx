/*
 * Shows the chosen people in a picker and hands every new selection to `put`, which turns it into
 * the task's own rows. That happens inside the setTask updater, so `put` works on the latest task
 * and not on the one last rendered.
 */
import { memo } from 'react';
import { asUserOptions } from '@/core/controls/selects/asOptions';
import { AutoCompleteV2 } from '@/core/controls/selects/AutoCompleteV2';
import type { CompanyUser } from '@/core/types/companyUser';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { FormField } from './FormField';
import type { Person, PutPeople } from './peopleRows';

interface Props {
  label: string;
  id: string;
  users: readonly CompanyUser[];
  chosen: readonly Person[];
  /**
   * Takes the task and the picked people and returns the whole next task.
   */
  put: PutPeople;
  setTask: SetTask;
  isLocked?: boolean;
  anchor?: string;
}

/** Picks those who work on a task, or those who review it. */
export const PeopleField = memo(function PeopleField(props: Props) {
  const { label, id, users, chosen, put, setTask, isLocked, anchor } = props;
  return (
    <FormField label={label} htmlFor={id} anchor={anchor} isLocked={isLocked}>
      <AutoCompleteV2
        id={id}
        data={asUserOptions(users)}
        selected={chosen}
        onSelectedChange={isLocked ? undefined : (picked) => setTask((old) => put(old, picked))}
      />
    </FormField>
  );
});
