import { appRoutes } from '@/core/tables/appRoutes';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { board, heading, item, report, setting, tabItem, type NavGroup } from './navEntries';
import type { NavRule } from './navRule';
import { crud, page } from './pageRules';

const any = (feature: NavRule['feature']): NavRule => ({ feature, permissions: crud });
const view = (feature: NavRule['feature']): NavRule => ({ feature, permissions: [permissions.view] });
const callManager: NavRule = { ...view(features.LeadCallsManager), legacyRole: 'adminOrSupervisor' };

/** The whole side menu, in display order. */
export const navGroups: readonly NavGroup[] = [
  {
    key: 'dashboard',
    titleKey: 'menu.dashboard',
    iconKey: 'menu-dashboard',
    items: [item('dashboard-home', 'menu.dashboard', appRoutes.Home, page.dashboard)],
  },
  {
    key: 'tasks',
    titleKey: 'menu.tasks',
    iconKey: 'menu-task-board',
    items: [
      board('tasksheet', 'tasks.taskSheet', 'tasksheet', any(features.Task)),
      board('taskboard', 'tasks.taskBoard', 'taskboard', any(features.Task)),
      board('tasklist', 'tasks.taskList', 'tasklist', any(features.Task)),
      board('taskcalendar', 'tasks.taskCalendar', 'taskcalendar', any(features.TaskCalendar)),
      board('taskbilling', 'tasks.taskBilling', 'taskbilling', {
        ...any(features.TaskPayments),
        legacyRole: 'admin',
      }),
      board('tasktransfer', 'tasks.taskTransfer', 'tasktransfer', {
        ...any(features.User),
        legacyRole: 'admin',
      }),
      item('issues', 'menu.issues', appRoutes.Issues, page.issues),
    ],
  },
  {
    key: 'time',
    titleKey: 'menu.timeAndLeave',
    iconKey: 'menu-Timesheet',
    items: [
      board('mytask', 'tasks.myTaskAndTimesheet', 'mytask', any(features.TaskTimesheet)),
      board('mytimesheet', 'tasks.myTimesheet', 'mytimesheet', any(features.TaskTimesheet)),
      item('timesheet', 'menu.timesheet', appRoutes.TimeSheet, page.timesheet),
      item('leave-calendar', 'menu.leaveCalendar', appRoutes.LeaveCalendar, page.leaveCalendar),
    ],
  },
  {
    key: 'planning',
    titleKey: 'menu.planning',
    iconKey: 'menu-projects',
    items: [
      item('projects', 'menu.projects', appRoutes.ProjectPage, page.projects),
      item('task-scheduler', 'menu.taskScheduler', appRoutes.Schedules, page.scheduler),
      item('service-package', 'menu.servicePackages', appRoutes.ServicePackage, page.servicePackage),
      item(
        'checklist-templates',
        'menu.checklistTemplates',
        appRoutes.ChecklistTemplates,
        page.checklistTemplates,
      ),
    ],
  },
  {
    key: 'sales',
    titleKey: 'menu.sales',
    iconKey: 'leads-board',
    items: [
      ...(
        [
          ['leads-board', 'leads.leadsBoard', 'leadsboard'],
          ['leads-list', 'leads.leadsList', 'leadslist'],
          ['leads-activity', 'leads.activityReport', 'activityreport'],
        ] as const
      ).map(([key, titleKey, tab]) =>
        tabItem(key, titleKey, appRoutes.LeadsBoard, tab, page.leads, any(features.Leads)),
      ),
      heading('lead-calls-heading', 'menu.leadCalls'),
      ...(
        [
          ['calls-today', 'leadCalls.tabs.today', 'today', view(features.LeadCalls)],
          ['calls-history', 'leadCalls.tabs.history', 'history', view(features.LeadCalls)],
          ['calls-team', 'leadCalls.tabs.team', 'team', callManager],
          ['calls-touched', 'leadCalls.tabs.touched', 'touched', callManager],
        ] as const
      ).map(([key, titleKey, tab, rule]) =>
        tabItem(key, titleKey, appRoutes.LeadCalls, tab, page.leadCalls, rule),
      ),
      item('calling-mode', 'menu.callingMode', appRoutes.CallingMode, page.leadCalls),
    ],
  },
  {
    key: 'insights',
    titleKey: 'menu.clientsInsights',
    iconKey: 'menu-Reports',
    items: [
      item('client-dashboard', 'menu.clientDashboard', appRoutes.ClientDashboard, page.clientDashboard),
      item('insights-page', 'menu.insights', appRoutes.Insights, page.insights),
      item('activity', 'menu.activity', appRoutes.Activity, page.activity),
      heading('reports-heading', 'menu.reports'),
      report('costAnalysis', 'report.costAnalysisReport', features.CostAnalysis),
      report('timesheet', 'report.timesheet', features.TimeSheetReport),
      report('taskStatusSummary', 'report.taskStatusSummary', features.TaskStatusSummary),
      report('taskDues', 'report.taskDues', features.TaskDues),
      report('teamEfficiency', 'report.efficiencyReport', features.TeamEfficiencyReport),
      report('userActivity', 'report.userActivity', features.UserActivity),
      report('clientWorkSummary', 'report.clientWorkSummary', features.ClientWorkSummary),
      report('payments', 'dataTabs.payments', features.Payments),
    ],
  },
  {
    key: 'finance',
    titleKey: 'menu.finance',
    iconKey: 'Invoice-List',
    items: (
      [
        ['invoices', 'invoices.invoice', 'invoices'],
        ['zoho-invoice', 'zohoInvoice.tabTitle', 'zoho'],
        ['zoho-books', 'zohoBooks.tabTitle', 'zoho-books'],
        ['invoice-reports', 'invoiceReports.tabTitle', 'reports'],
      ] as const
    ).map(([key, titleKey, tab]) =>
      tabItem(key, titleKey, appRoutes.InvoiceList, tab, page.invoices, any(features.Invoice)),
    ),
  },
  {
    key: 'assets',
    titleKey: 'menu.assets',
    iconKey: 'menu-asset',
    items: [
      tabItem('asset-list', 'menu.assetList', appRoutes.Asset, 'assets', page.assets, any(features.Asset)),
      tabItem(
        'asset-register',
        'menu.assetRegister',
        appRoutes.Asset,
        'assetRegister',
        page.assets,
        any(features.AssetRegister),
      ),
    ],
  },
  {
    key: 'admin',
    titleKey: 'menu.admin',
    iconKey: 'menu-settings',
    items: [
      heading('settings-org-heading', 'menu.organization'),
      setting('company', 'settings.company', features.Company),
      setting('users', 'settings.users', features.User),
      setting('roles', 'settings.roles', features.User),
      setting('teams', 'settings.teams', features.Teams),
      setting('employeeGrades', 'settings.employeeGrades', features.EmployeeGrades),
      setting('clients', 'settings.clients', features.Client),
      setting('clientGroups', 'settings.clientGroups', features.ClientGroup),
      heading('settings-workflow-heading', 'menu.workflow'),
      setting('taskStatus', 'settings.taskStatus', features.TaskStatus),
      setting(
        'statusConstraints',
        'settings.statusConstraints',
        features.TaskStatus,
        'admin',
        featureFlags.StatusConstraints,
      ),
      setting('crmStatus', 'settings.crmStatus', features.CRMStatus),
      item('leave-settings', 'menu.leaveSettings', appRoutes.LMSSettings, page.leaveSettings),
      heading('settings-platform-heading', 'menu.platform'),
      setting('features', 'settings.features', features.Features),
      setting('invoice', 'settings.invoice', features.InvoiceSettings),
      setting('aiConnector', 'settings.aiConnector', features.Company, 'admin'),
    ],
  },
];
