import type { Route } from '../http/router';
import { activityTrackingRoutes } from './activityTracking';
import { attendanceRoutes } from './attendance';
import { clientGroupRoutes } from './clientGroups';
import { clientRoutes } from './clients';
import { feeRoutes } from './fees';
import { clientImportRoutes } from './imports/clientImports';
import { taskUploadRoutes } from './imports/taskUploads';
import { issueRoutes } from './issues';
import { lookupRoutes } from './lookups';
import { notificationRoutes } from './notifications';
import { projectRoutes } from './projects';
import { clientDashboardRoutes } from './reports/clientDashboard';
import { dashboardRoutes } from './reports/dashboards';
import { reportRoutes } from './reports/reports';
import { weeklyProgressionRoutes } from './reports/weeklyProgression';
import { signInRoutes } from './signIn';
import { checklistRoutes } from './tasks/checklists';
import { commentRoutes } from './tasks/comments';
import { documentRoutes } from './tasks/documents';
import { historyRoutes } from './tasks/history';
import { taskRoutes } from './tasks/saveTask';
import { statusRuleRoutes } from './tasks/statusRules';
import { taskListRoutes } from './tasks/taskLists';
import { taskTagRoutes } from './tasks/taskTags';
import { timesheetRoutes } from './tasks/timesheets';
import { teamRoutes } from './teams';
import { userRoutes } from './users';
import { userViewRoutes } from './userViews';

/** Every operation of the service, one list for each family. */
export const allRoutes: Route[] = [
  ...signInRoutes,
  ...lookupRoutes,
  ...userRoutes,
  ...clientRoutes,
  ...clientImportRoutes,
  ...clientGroupRoutes,
  ...teamRoutes,
  ...projectRoutes,
  ...taskListRoutes,
  ...taskRoutes,
  ...taskTagRoutes,
  ...commentRoutes,
  ...timesheetRoutes,
  ...documentRoutes,
  ...historyRoutes,
  ...checklistRoutes,
  ...statusRuleRoutes,
  ...taskUploadRoutes,
  ...feeRoutes,
  ...reportRoutes,
  ...dashboardRoutes,
  ...weeklyProgressionRoutes,
  ...clientDashboardRoutes,
  ...attendanceRoutes,
  ...issueRoutes,
  ...notificationRoutes,
  ...activityTrackingRoutes,
  ...userViewRoutes,
];
