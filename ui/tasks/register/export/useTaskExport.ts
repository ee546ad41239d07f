/*
 * Gives the export button its handler and its busy state. A press asks the server for the tasks
 * that match the filters and hands them, with the people for the name columns, to
 * `exportJsonToExcel`. Failures at any of these steps end in one catch, which logs them and shows
 * a toast.
 */
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { exportAllTasks } from '@/core/api/taskService';
import { showErrorToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { logFailure } from '@/core/log/logFailure';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { TaskListFilters } from '@/core/types/taskListFilters';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { peopleOnTasks } from '../filters/joinPeople';
import { exportJsonToExcel } from './exportJsonToExcel';

/** Saves every task that matches the filters, not only those of the page. */
export function useTaskExport(filters: TaskListFilters) {
  const { t } = useTranslation();
  const { users, reviewers } = useTaskLookups();
  const { busy: isExporting, run } = useOneAtATime();
  const onBtnExport = useCallback(
    () =>
      void run(async () => {
        try {
          const tasks = (await exportAllTasks(getUserCompanyId(), filters))?.data?.items;
          // A missing reply and a reply without a list both arrive here as undefined. An empty
          // list is no failure and goes on to the file.
          if (!Array.isArray(tasks)) throw new Error('The tasks could not be read.');
          await exportJsonToExcel(tasks, peopleOnTasks(users, reviewers));
        } catch (error) {
          logFailure('Export failed:', error);
          showErrorToast(t('tasks.exportErrorToast'));
        }
      }),
    [run, filters, users, reviewers, t],
  );
  return { isExporting, onBtnExport };
}
