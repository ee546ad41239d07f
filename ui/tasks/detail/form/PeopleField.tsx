import { useMemo } from 'react';
import { AutoCompleteV2 } from '@/core/inputs/AutoCompleteV2';
import type { CompanyUser } from '@/core/types/companyUser';
import type { Task } from '@/core/types/task';
import type { SetTask } from '../taskCopy';
import { FormField } from './FormField';
import { toPeople, type PeopleOfTask } from './peopleRows';

interface Props {
  label: string;
  id: string;
  people: PeopleOfTask;
  users: readonly CompanyUser[];
  task: Task;
  setTask: SetTask;
  isLocked?: boolean;
  anchor?: string;
}

/** Picks those who work on a task, or those who review it. */
export function PeopleField({ label, id, people, users, task, setTask, isLocked, anchor }: Props) {
  const choices = useMemo(() => toPeople(users), [users]);
  return (
    <FormField label={label} htmlFor={id} anchor={anchor} isLocked={isLocked}>
      <AutoCompleteV2
        id={id}
        data={choices}
        selected={people.chips(task)}
        onSelectedChange={isLocked ? undefined : (picked) => setTask((old) => people.put(old, picked))}
      />
    </FormField>
  );
}
