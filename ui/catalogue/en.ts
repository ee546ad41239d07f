// The English catalogue: every namespace, gathered from the files of its areas. All other languages follow it.
import activity from './en/activity.json';
import aiConnector from './en/aiConnector.json';
import assets from './en/assets.json';
import automation from './en/automation.json';
import billing from './en/billing.json';
import buttons from './en/buttons.json';
import clients from './en/clients.json';
import dashboards from './en/dashboards.json';
import invoices from './en/invoices.json';
import leadCalls from './en/leadCalls.json';
import leads from './en/leads.json';
import leave from './en/leave.json';
import people from './en/people.json';
import portal from './en/portal.json';
import projects from './en/projects.json';
import records from './en/records.json';
import reports from './en/reports.json';
import settings from './en/settings.json';
import shared from './en/shared.json';
import shell from './en/shell.json';
import taskDetail from './en/taskDetail.json';
import taskSheets from './en/taskSheets.json';
import taskStatuses from './en/taskStatuses.json';
import timesheets from './en/timesheets.json';
import zoho from './en/zoho.json';

export const en = {
  taskList: taskSheets.taskList,
  taskListTour: taskSheets.taskListTour,
  taskBilling: billing.taskBilling,
  taskBillingTour: billing.taskBillingTour,
  taskSheet: taskSheets.taskSheet,
  taskSheetTour: taskSheets.taskSheetTour,
  dashboard: dashboards.dashboard,
  notification: shell.notification,
  download: shell.download,
  issue: shell.issue,
  common: shared.common,
  tasks: taskDetail.tasks,
  projects: projects.projects,
  automation: automation.automation,
  scheduler: automation.scheduler,
  templates: automation.templates,
  holiday: leave.holiday,
  settings: settings.settings,
  countTile: dashboards.countTile,
  userPanel: shell.userPanel,
  createTask: taskDetail.createTask,
  profilePicture: shell.profilePicture,
  training: shell.training,
  password: shell.password,
  companyDetails: settings.companyDetails,
  employeeGrades: people.employeeGrades,
  taskStatus: taskStatuses.taskStatus,
  crmStatus: leads.crmStatus,
  clientPriority: clients.clientPriority,
  featureFlags: settings.featureFlags,
  invoice: invoices.invoice,
  leads: leads.leads,
  leadActivityReport: leads.leadActivityReport,
  columnDefs: shared.columnDefs,
  actionLegend: shared.actionLegend,
  records: records.records,
  buttons: buttons.buttons,
  /** Names of controls for those who hear the screen. */
  spoken: buttons.spoken,
  servicePackage: automation.servicePackage,
  servicePackagesClients: automation.servicePackagesClients,
  report: reports.report,
  publicHolidays: leave.publicHolidays,
  leaveTypes: leave.leaveTypes,
  leaveCalender: leave.leaveCalender,
  timeSheet: timesheets.timeSheet,
  invoices: invoices.invoices,
  taskForm: taskDetail.taskForm,
  checklist: taskDetail.checklist,
  users: people.users,
  clients: clients.clients,
  clientGroups: clients.clientGroups,
  teams: people.teams,
  dataTabs: taskDetail.dataTabs,
  projectForm: projects.projectForm,
  taskSchedulerForm: automation.taskSchedulerForm,
  taskSchedulerHelp: automation.taskSchedulerHelp,
  leadForm: leads.leadForm,
  breadCrumb: shared.breadCrumb,
  myTimeSheet: timesheets.myTimeSheet,
  userActivity: activity.userActivity,
  invoiceSettings: invoices.invoiceSettings,
  credentials: clients.credentials,
  contacts: clients.contacts,
  documents: taskDetail.documents,
  subTasks: taskDetail.subTasks,
  payments: billing.payments,
  activites: taskDetail.activites,
  messages: taskDetail.messages,
  attachments: taskDetail.attachments,
  risk: taskDetail.risk,
  myTaskTimesheet: timesheets.myTaskTimesheet,
  checklistTemplates: automation.checklistTemplates,
  calenderView: dashboards.calenderView,
  costAnalysisReport: reports.costAnalysisReport,
  teamEfficiencyReport: reports.teamEfficiencyReport,
  clientWorkSummary: reports.clientWorkSummary,
  leadActivity: leads.leadActivity,
  invoiceContainer: invoices.invoiceContainer,
  attendance: leave.attendance,
  servicePackageForm: automation.servicePackageForm,
  projectChecklist: projects.projectChecklist,
  taskComment: taskDetail.taskComment,
  taskQuickCreate: taskDetail.taskQuickCreate,
  checklistTemplate: taskDetail.checklistTemplate,
  timeSheetTab: taskDetail.timeSheetTab,
  audioComment: taskDetail.audioComment,
  myTask: timesheets.myTask,
  subTask: taskDetail.subTask,
  taskTimer: taskDetail.taskTimer,
  tourSettings: settings.tourSettings,
  servicePackageTour: automation.servicePackageTour,
  servicePackageFormTour: automation.servicePackageFormTour,
  onboardClient: automation.onboardClient,
  dashboardTour: dashboards.dashboardTour,
  tourButton: shared.tourButton,
  clientDetails: clients.clientDetails,
  roles: people.roles,
  dashBoardv2: dashboards.dashBoardv2,
  tour: shared.tour,
  workSummary: dashboards.workSummary,
  statutoryDeadlines: dashboards.statutoryDeadlines,
  dashboardTokens: shared.dashboardTokens,
  bulkImportClient: clients.bulkImportClient,
  bulkImportAssetRegister: assets.bulkImportAssetRegister,
  bulkImportLead: leads.bulkImportLead,
  assets: assets.assets,
  assetRegister: assets.assetRegister,
  clientDashboard: dashboards.clientDashboard,
  insights: reports.insights,
  taskFormTour: taskDetail.taskFormTour,
  zohoIntegration: zoho.zohoIntegration,
  zohoInvoice: zoho.zohoInvoice,
  zohoBooksIntegration: zoho.zohoBooksIntegration,
  zohoBooks: zoho.zohoBooks,
  invoiceReports: invoices.invoiceReports,
  aiConnector: aiConnector.aiConnector,
  leadCalls: leadCalls.leadCalls,
  menu: shell.menu,
  gstPortal: portal.gstPortal,
  login: shell.login,
  activity: activity.activity,
  statusConstraint: taskStatuses.statusConstraint,
};
