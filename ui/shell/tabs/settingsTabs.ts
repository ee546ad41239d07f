import { lazyTab, type PageTabs } from '@/core/access/pageTabs';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';

/** The screens of the firm's settings, in the order in which the first is chosen and the tour goes. */
export const settingsTabs = {
  company: {
    titleKey: 'settings.company',
    feature: features.Company,
    component: lazyTab(() => import('@/admin/company/CompanyDetail'), 'CompanyDetail'),
  },
  users: {
    titleKey: 'settings.users',
    feature: features.User,
    component: lazyTab(() => import('@/admin/users/UserList'), 'UserList'),
  },
  roles: {
    titleKey: 'settings.roles',
    feature: features.User,
    component: lazyTab(() => import('@/admin/roles/RoleList'), 'RoleList'),
  },
  clients: {
    titleKey: 'settings.clients',
    feature: features.Client,
    component: lazyTab(() => import('@/admin/clients/ClientList'), 'ClientList'),
  },
  clientGroups: {
    titleKey: 'settings.clientGroups',
    feature: features.ClientGroup,
    component: lazyTab(() => import('@/admin/clientGroups/ClientGroups'), 'ClientGroups'),
  },
  teams: {
    titleKey: 'settings.teams',
    feature: features.Teams,
    component: lazyTab(() => import('@/admin/teams/TeamList'), 'TeamList'),
  },
  employeeGrades: {
    titleKey: 'settings.employeeGrades',
    feature: features.EmployeeGrades,
    component: lazyTab(() => import('@/admin/employeeGrades/EmployeeGradeList'), 'EmployeeGradeList'),
  },
  taskStatus: {
    titleKey: 'settings.taskStatus',
    feature: features.TaskStatus,
    component: lazyTab(() => import('@/admin/taskStatuses/TaskStatusList'), 'TaskStatusList'),
  },
  crmStatus: {
    titleKey: 'settings.crmStatus',
    feature: features.CRMStatus,
    component: lazyTab(() => import('@/admin/crmStatuses/CrmStatusList'), 'CrmStatusList'),
  },
  features: {
    titleKey: 'settings.features',
    feature: features.Features,
    component: lazyTab(() => import('@/admin/features/FeatureFlag'), 'FeatureFlag'),
  },
  invoice: {
    titleKey: 'settings.invoice',
    feature: features.InvoiceSettings,
    component: lazyTab(() => import('@/billing/settings/InvoiceSettings'), 'InvoiceSettings'),
  },
  aiConnector: {
    titleKey: 'settings.aiConnector',
    feature: features.Company,
    legacyRole: 'admin',
    component: lazyTab(() => import('@/admin/connector/AiConnectorSettings'), 'AiConnectorSettings'),
  },
  statusConstraints: {
    titleKey: 'settings.statusConstraints',
    feature: features.TaskStatus,
    legacyRole: 'admin',
    featureFlag: featureFlags.StatusConstraints,
    component: lazyTab(() => import('@/admin/constraints/StatusConstraintList'), 'StatusConstraintList'),
  },
} satisfies PageTabs;
