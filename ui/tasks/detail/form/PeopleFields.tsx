/*
 * Lays out the assignee and the reviewer picker, which share one component and differ in their
 * user list, their chips and the function that writes the rows back.
 */
import { useMemo } from 'react';
import type { CompanyUser } from '@/core/types/companyUser';
import type { Task } from '@/core/types/task';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { PeopleField } from './PeopleField';
import { assigneeChips, putAssignees, putReviewers, reviewerChips } from './peopleRows';

interface Props {
  /** Names the inputs and the stops of the guided tour. */
  idPrefix: string;
  /**
   * The order counts: labels[0] goes to the assignees, labels[1] to the reviewers.
   */
  labels: readonly [assignees: string, reviewers: string];
  users: readonly CompanyUser[];
  reviewers: readonly CompanyUser[];
  task: Pick<Task, 'taskAssignees' | 'taskReviewers'>;
  setTask: SetTask;
  isLocked?: boolean;
}

/** Who works on the task and who reviews it. */
export function PeopleFields({ idPrefix, labels, users, reviewers, task, setTask, isLocked }: Props) {
  const { taskAssignees, taskReviewers } = task;
  // Rebuilt only when the rows themselves change. A new array on each render would defeat the memo
  // of PeopleField whenever another field, such as the title, is edited.
  const chosen = useMemo(() => assigneeChips(taskAssignees), [taskAssignees]);
  const chosenReviewers = useMemo(() => reviewerChips(taskReviewers), [taskReviewers]);
  const shared = { setTask, isLocked };
  return (
    <>
      <PeopleField
        label={labels[0]}
        id={`${idPrefix}-assignees`}
        anchor={`${idPrefix}-assignees`}
        users={users}
        chosen={chosen}
        put={putAssignees}
        {...shared}
      />
      <PeopleField
        label={labels[1]}
        id={`${idPrefix}-reviewers`}
        anchor={`${idPrefix}-reviewers`}
        users={reviewers}
        chosen={chosenReviewers}
        put={putReviewers}
        {...shared}
      />
    </>
  );
}
