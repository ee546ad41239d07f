// The English catalogue: the namespaces of all its files. All other languages follow it.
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

/**
 * Spreading joins whole namespaces and does not merge their keys: if two files held the same
 * namespace, the later spread would replace the earlier one and its texts would be lost. Each
 * namespace therefore belongs to one file. A new English file needs both its import and its spread
 * here, whereas translated files are found by their folder. `loadCatalogue` returns this very
 * object for English, so it must not be changed at run time.
 */
export const en = {
  ...activity,
  ...aiConnector,
  ...assets,
  ...automation,
  ...billing,
  ...buttons,
  ...clients,
  ...dashboards,
  ...invoices,
  ...leadCalls,
  ...leads,
  ...leave,
  ...people,
  ...portal,
  ...projects,
  ...records,
  ...reports,
  ...settings,
  ...shared,
  ...shell,
  ...taskDetail,
  ...taskSheets,
  ...taskStatuses,
  ...timesheets,
  ...zoho,
};
