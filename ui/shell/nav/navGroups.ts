/*
 * Lays out the side menu as data: groups in display order, each with its links and headings. Links
 * to tabs come from the makers below, which tabsOf binds to a page's route, rule and tab table;
 * other pages are listed with item. Order matters beyond looks: an address without a known tab
 * belongs to the first visible entry of its route, and a heading stays only while a visible link
 * directly follows it. Entry keys must differ across all groups.
 */
import { assetTabs } from '@/admin/assets/assetTabs';
import { invoicePageTabs } from '@/billing/page/invoicePageTabs';
import { appRoutes } from '@/core/tables/appRoutes';
import { permissions } from '@/core/tables/permissions';
import { callTabs } from '@/leads/pages/callTabs';
import { leadTabs } from '@/leads/pages/leadTabs';
import { reportTabs } from '@/reports/report/reportTabs';
import { boardTabs } from '../tabs/boardTabs';
import { settingsTabs } from '../tabs/settingsTabs';
import { heading, item, tabsOf, type NavGroup } from './navEntries';
import { page } from './pageRules';

/**
 * Serves two groups, tasks and time, although the route is the same. board('mytask') gets the key
 * board-mytask and the address ending in ?tab=mytask, so the tab tells which group is active.
 */
const board = tabsOf({ route: appRoutes.TaskBoard, rule: page.board, tabs: boardTabs, prefix: 'board-' });
/**
 * Without a prefix each call names its key: lead('leadslist', 'leads-list') has the key
 * leads-list, while the address keeps tab=leadslist.
 */
const lead = tabsOf({ route: appRoutes.LeadsBoard, rule: page.leads, tabs: leadTabs });
/**
 * The tab rule asks for View in place of the four verbs that tabsOf sets, while the page rule
 * still accepts View, Create or Edit. Both have to pass.
 */
const calls = tabsOf({
  route: appRoutes.LeadCalls,
  rule: page.leadCalls,
  tabs: callTabs,
  prefix: 'calls-',
  tabRule: { permissions: [permissions.view] },
});
/**
 * The explicit undefined matters: spread last, it overwrites a legacyRole from reportTabs, which
 * would stay if the key were left out. Where no role decides, the page rule still keeps the
 * reports to administrators until ShowReportToAllUsers is on.
 */
const report = tabsOf({
  route: appRoutes.Reports,
  rule: page.reports,
  tabs: reportTabs,
  prefix: 'report-',
  // A firm that shows its reports to everybody shows all their names.
  tabRule: { legacyRole: undefined },
});
/**
 * The tab named reports gets the key invoice-reports, which can't be taken for an entry of the
 * reports page.
 */
const invoice = tabsOf({ route: appRoutes.InvoiceList, rule: page.invoices, tabs: invoicePageTabs });
const asset = tabsOf({ route: appRoutes.Asset, rule: page.assets, tabs: assetTabs });
/**
 * An entry needs the page rule and its tab's rule together: where roles decide, a right to a tab
 * without one to Settings shows nothing. The prefix turns the tab invoice into settings-invoice.
 */
const setting = tabsOf({
  route: appRoutes.Settings,
  rule: page.settings,
  tabs: settingsTabs,
  prefix: 'settings-',
});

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
      board('tasksheet'),
      board('taskboard'),
      board('tasklist'),
      board('taskcalendar'),
      board('taskbilling'),
      board('tasktransfer'),
      item('issues', 'menu.issues', appRoutes.Issues, page.issues),
    ],
  },
  {
    key: 'time',
    titleKey: 'menu.timeAndLeave',
    iconKey: 'menu-Timesheet',
    items: [
      board('mytask'),
      board('mytimesheet'),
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
      lead('leadsboard', 'leads-board'),
      lead('leadslist', 'leads-list'),
      lead('activityreport', 'leads-activity'),
      heading('lead-calls-heading', 'menu.leadCalls'),
      calls('today'),
      calls('history'),
      calls('team'),
      calls('touched'),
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
      report('costAnalysis'),
      report('timesheet'),
      report('taskStatusSummary'),
      report('taskDues'),
      report('teamEfficiency'),
      report('userActivity'),
      report('clientWorkSummary'),
      report('payments'),
    ],
  },
  {
    key: 'finance',
    titleKey: 'menu.finance',
    iconKey: 'Invoice-List',
    items: [
      invoice('invoices'),
      invoice('zoho', 'zoho-invoice'),
      invoice('zoho-books'),
      invoice('reports', 'invoice-reports'),
    ],
  },
  {
    key: 'assets',
    titleKey: 'menu.assets',
    iconKey: 'menu-asset',
    items: [asset('assets', 'asset-list'), asset('assetRegister', 'asset-register')],
  },
  {
    key: 'admin',
    titleKey: 'menu.admin',
    iconKey: 'menu-settings',
    items: [
      heading('settings-org-heading', 'menu.organization'),
      setting('company'),
      setting('users'),
      setting('roles'),
      setting('teams'),
      setting('employeeGrades'),
      setting('clients'),
      setting('clientGroups'),
      heading('settings-workflow-heading', 'menu.workflow'),
      setting('taskStatus'),
      setting('statusConstraints'),
      setting('crmStatus'),
      item('leave-settings', 'menu.leaveSettings', appRoutes.LMSSettings, page.leaveSettings),
      heading('settings-platform-heading', 'menu.platform'),
      setting('features'),
      setting('invoice'),
      setting('aiConnector'),
    ],
  },
];
