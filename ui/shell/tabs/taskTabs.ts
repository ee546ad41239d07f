import BadgeIndianRupee from 'lucide-react/icons/badge-indian-rupee';
import Check from 'lucide-react/icons/check';
import ClockArrowLeft from 'lucide-react/icons/clock-arrow-left';
import File from 'lucide-react/icons/file';
import History from 'lucide-react/icons/history';
import Hourglass from 'lucide-react/icons/hourglass';
import List from 'lucide-react/icons/list';
import LockKeyhole from 'lucide-react/icons/lock-keyhole';
import Mail from 'lucide-react/icons/mail';
import MessageSquare from 'lucide-react/icons/message-square';
import Shield from 'lucide-react/icons/shield';
import SquarePlus from 'lucide-react/icons/square-plus';
import SquareUser from 'lucide-react/icons/square-user';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { tabContent } from '@/tasks/detail/panel/tabContent';
import type { TaskTab } from '@/tasks/detail/panel/TaskTabsContext';

/**
 * The tabs beside a task, in the order of the menu. A tab's content is one line:
 * `tabContent(async () => (await import('@/tasks/<folder>/X')).X, ({ task }) => ({ taskId: task.id }))`.
 */
export const taskTabs: readonly TaskTab[] = [
  {
    index: 1,
    label: 'dataTabs.comments',
    Icon: MessageSquare,
    feature: features.TaskComment,
    anchor: 'task-tab-comments',
    content: tabContent(
      async () => (await import('@/tasks/comments/TaskCommentTab')).TaskCommentTab,
      ({ task, comment }) => ({ taskId: task.id, comment }),
    ),
  },
  {
    index: 6,
    label: 'dataTabs.checklist',
    Icon: List,
    feature: features.TaskChecklist,
    anchor: 'task-tab-checklist',
    content: tabContent(
      async () => (await import('@/tasks/checklist/TaskChecklistView')).TaskChecklistView,
      ({ task }) => ({ taskId: task.id }),
    ),
  },
  {
    index: 2,
    label: 'dataTabs.timesheet',
    Icon: Hourglass,
    feature: features.TaskTimesheet,
    anchor: 'task-tab-timesheet',
    content: tabContent(
      async () => (await import('@/tasks/detail/timeEntries/TimeSheetTab')).TimeSheetTab,
      ({ task, fetchTask, reads }) => ({ taskId: task.id, fetchTask, reads }),
    ),
  },
  {
    index: 3,
    label: 'dataTabs.documents',
    Icon: File,
    feature: features.TaskDocuments,
    anchor: 'task-tab-documents',
    content: tabContent(
      async () => (await import('@/tasks/detail/documents/TaskAttachmentsTab')).TaskAttachmentsTab,
      ({ task }) => ({ taskId: task.id }),
    ),
  },
  {
    index: 5,
    label: 'dataTabs.subTask',
    Icon: SquarePlus,
    feature: features.SubTask,
    anchor: 'task-tab-subtasks',
    content: tabContent(
      async () => (await import('@/tasks/detail/subTasks/SubTaskList')).SubTaskList,
      ({ task, onSubTaskDeleted }) => ({ childTasks: task.childTasks, onDeleted: onSubTaskDeleted }),
    ),
  },
  {
    index: 11,
    label: 'dataTabs.payments',
    Icon: BadgeIndianRupee,
    feature: features.TaskPayments,
    content: tabContent(
      async () => (await import('@/billing/fees/PaymentsTab')).PaymentsTab,
      ({ task, fetchTask }) => ({
        taskId: task.id,
        clientId: task.clientId,
        taskTitle: task.title,
        fetchTask,
      }),
    ),
  },
  {
    index: 7,
    label: 'dataTabs.credentials',
    Icon: LockKeyhole,
    feature: features.ClientCredentials,
    anchor: 'task-tab-credentials',
    content: tabContent(
      async () => (await import('@/tasks/detail/clientAccess/CredentialsList')).CredentialsList,
      ({ task }) => ({ clientId: task.clientId }),
    ),
  },
  {
    index: 12,
    label: 'dataTabs.taskStatusHistory',
    Icon: ClockArrowLeft,
    feature: features.TaskActivities,
    anchor: 'task-tab-status-history',
    content: tabContent(
      async () => (await import('@/tasks/detail/history/TaskStatusHistoryTab')).TaskStatusHistoryTab,
      ({ task }) => ({ taskId: task.id }),
    ),
  },
  {
    index: 13,
    label: 'dataTabs.statusConstraints',
    Icon: Check,
    feature: features.TaskStatus,
    featureFlag: featureFlags.StatusConstraints,
    anchor: 'task-tab-status-constraints',
    content: tabContent(
      async () =>
        (await import('@/tasks/detail/constraints/TaskStatusConstraintTab')).TaskStatusConstraintTab,
      ({ task, ruleValues, reads }) => ({ taskId: task.id, ruleValues, reads }),
    ),
  },
  {
    index: 8,
    label: 'dataTabs.contacts',
    Icon: SquareUser,
    feature: features.ClientContacts,
    anchor: 'task-tab-contacts',
    content: tabContent(
      async () => (await import('@/tasks/detail/clientAccess/ContactList')).ContactList,
      ({ task }) => ({ clientId: task.clientId }),
    ),
  },
  {
    index: 4,
    label: 'dataTabs.activities',
    Icon: History,
    feature: features.TaskActivities,
    anchor: 'task-tab-activities',
    content: tabContent(
      async () => (await import('@/tasks/detail/history/TaskActivityTab')).TaskActivityTab,
      ({ task }) => ({ taskId: task.id }),
    ),
  },
  {
    index: 9,
    label: 'dataTabs.messages',
    Icon: Mail,
    feature: features.TaskMessages,
    anchor: 'task-tab-messages',
    content: tabContent(
      async () => (await import('@/tasks/detail/messages/Messages')).Messages,
      ({ task }) => ({ taskId: task.id, clientId: task.clientId, taskTitle: task.title }),
    ),
  },
  {
    index: 10,
    label: 'dataTabs.risk',
    Icon: Shield,
    feature: features.TaskRisk,
    anchor: 'task-tab-risk',
    content: tabContent(
      async () => (await import('@/tasks/detail/risks/RiskAssessmentTab')).RiskAssessmentTab,
      ({ task }) => ({ taskId: task.id }),
    ),
  },
];
