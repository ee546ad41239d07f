/*
 * Builds the access rules that menu entries share, one for each page. A rule carries two sets of
 * conditions: feature and permissions count where roles decide, the rank and featureFlag fields
 * where they don't, and ruleVisible picks the set. requiredFeatureFlag is checked first in both
 * cases.
 */
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { NavRule } from './navRule';

/**
 * delete is a reserved word and can't be a variable name, so crud reads it from permissions.
 */
const { view, create, edit } = permissions;

/** Any verb at all. */
export const crud = [view, create, edit, permissions.delete] as const;

/**
 * The fields of more come last and replace whole values: permissions: [view] leaves View as the
 * one accepted verb instead of adding to crud.
 */
const rule = (feature: NavRule['feature'], more?: NavRule): NavRule => ({
  feature,
  permissions: crud,
  ...more,
});
const admins = { isAdminOnly: true };
/**
 * isAdminOnly shuts out everyone below administrators and isSupervisor lets supervisors back in. A
 * featureFlag beside them opens the page to all while it is on.
 */
const adminsAndSupervisors = { isAdminOnly: true, isSupervisor: true };

/** One rule for each page; every entry that leads to the page starts with it. */
export const page = {
  dashboard: rule(features.Dashboard),
  board: rule(features.Task),
  projects: rule(features.Project, { ...adminsAndSupervisors, featureFlag: featureFlags.ProjectForAll }),
  scheduler: rule(features.TaskScheduler, adminsAndSupervisors),
  servicePackage: rule(features.ServicePackage, {
    ...adminsAndSupervisors,
    featureFlag: featureFlags.ServicePackageForAll,
  }),
  checklistTemplates: rule(features.ChecklistTemplate, {
    ...adminsAndSupervisors,
    featureFlag: featureFlags.ChecklistTemplateForAll,
  }),
  leaveCalendar: rule(features.LeaveCalendar),
  leaveSettings: rule(features.LeaveSettings, { ...admins, permissions: [view] }),
  reports: rule(features.Reports, { ...admins, featureFlag: featureFlags.ShowReportToAllUsers }),
  timesheet: rule(features.TaskTimesheet, { featureFlag: featureFlags.TimesheetMenu }),
  leads: rule(features.LeadsBoard, { crmLeads: true }),
  leadCalls: rule(features.LeadCalls, {
    permissions: [view, create, edit],
    requiredFeatureFlag: featureFlags.LeadCalls,
  }),
  invoices: rule(features.Invoice, adminsAndSupervisors),
  assets: rule(features.Asset, admins),
  settings: rule(features.Settings, admins),
  issues: rule(features.Issue, { permissions: [view] }),
  insights: rule(features.Insights, { ...admins, permissions: [view] }),
  clientDashboard: rule(features.ClientDashboard, { permissions: [view] }),
  activity: rule(features.Dashboard, {
    permissions: [view],
    requiredFeatureFlag: featureFlags.ActivityTracking,
  }),
} as const satisfies Record<string, NavRule>;
