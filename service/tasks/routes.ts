/*
 * Joins the route lists of the task features into the one list that the service takes from here.
 * Each feature keeps its own routes and rights; a new list has to be imported and spread here to
 * be part of it.
 */
import type { Route } from '../http/router';
import { taskUploadRoutes } from './taskUploads';
import { projectRoutes } from './projects';
import { checklistRoutes } from './checklists';
import { clientMessageRoutes } from './clientMessages';
import { commentRoutes } from './comments';
import { documentRoutes } from './documents';
import { historyRoutes } from './history';
import { riskRoutes } from './risks';
import { taskRoutes } from './saving/saveTask';
import { onboardingRoutes } from './packages/onboardings';
import { packageRoutes } from './packages/packages';
import { runLogRoutes } from './schedules/runLogs';
import { scheduleRoutes } from './schedules/schedules';
import { statusConstraintRoutes } from './statusConstraints';
import { statusRoutes } from './statuses';
import { taskListRoutes } from './taskLists';
import { taskTagRoutes } from './taskTags';
import { timesheetRoutes } from './timesheets';

/**
 * Spreading keeps the order within and between the lists. Mind paths of the same shape:
 * `packageRoutes` has a GET for servicePackages/{id}, and the package test also reads
 * servicePackages/clients, which must not be taken for a package with the id "clients".
 */
export const tasksRoutes: Route[] = [
  ...taskUploadRoutes,
  ...projectRoutes,
  ...checklistRoutes,
  ...commentRoutes,
  ...documentRoutes,
  ...historyRoutes,
  ...riskRoutes,
  ...clientMessageRoutes,
  ...taskRoutes,
  ...statusConstraintRoutes,
  ...statusRoutes,
  ...taskListRoutes,
  ...taskTagRoutes,
  ...timesheetRoutes,
  ...scheduleRoutes,
  ...runLogRoutes,
  ...packageRoutes,
  ...onboardingRoutes,
];
