/*
 * Builds the whole sample: first a firm and a user with fixed ids for scheduled work, then two
 * firms that differ in people, size and flags. Both go through `fill`, where each step feeds the
 * next: lists and people, then teams, clients and projects, then the showcase, the bulk of the
 * tasks and last the samples of the single areas. The `world` object carries what was made so far
 * from step to step. The steps are awaited one after another, as ids and random draws depend on
 * their order.
 */
import { hashPassword } from '../access/passwords';
import { DAY_MS } from '@/core/format/calendarUnits';
import { samplePassword, sampleLogins, type SampleLogin } from './sampleLogins';
import { addAdminSample } from '../admin/sample';
import { settleBillingStatuses } from '../billing/door';
import { addBillingSample } from '../billing/sample';
import { addLeadsSample } from '../leads/sample';
import { addReportsSample } from '../reports/sample';
import { addShellSample } from '../shell/sample';
import { addTasksSample } from '../tasks/sample';
import type { Database } from '../store/Database';
import type { FileStore } from '../store/FileStore';
import { addClients } from './addClients';
import { addRoles } from './addRoles';
import { addShowcase } from './addShowcase';
import { addStartingLists } from '../shared/addStartingLists';
import { addTasks, PROJECT_NAMES } from './addTasks';
import { addTeams } from './addTeams';
import { COLLEAGUES } from '../shared/sample/people';
import { makeRandom } from '../shared/sample/random';
import type { SampleWorld, TaskWorld } from '../shared/sample/SampleWorld';

/** In this order, after people, clients and tasks are there. */
const AREA_SAMPLES: ((world: SampleWorld) => void | Promise<void>)[] = [
  addTasksSample,
  addBillingSample,
  addAdminSample,
  addLeadsSample,
  addShellSample,
  addReportsSample,
];

interface SampleSize {
  tasks: number;
  /**
   * Sets the number of clients in the first firm only; without it the number follows from `tasks`.
   */
  clients?: number;
}

const COMMON_FLAGS = [
  'TimsheetMenu',
  'CRM',
  'ShowTimeProgress',
  'AdminNoteInTask',
  'CategoryInProject',
  'StatusConstraints',
  'ActivityTracking',
  'AttendanceOnLogout',
  'LeadCalls',
  'ShowV2Dasboard',
  'WhatsAppReminder',
];

const TAGS: [string, string][] = [
  ['Urgent', '#dc3545'],
  ['Waiting for papers', '#b45309'],
  ['New client', '#198754'],
  ['Notice', '#7c3aed'],
];

/**
 * A sign-in without its description, plus a role id that only the firm with roles fills in.
 */
type Person = Pick<SampleLogin, 'userName' | 'fullName' | 'role'> & { roleId?: number | null };

/** Fills an empty database with two firms, always the same apart from the dates, which lie around today. */
export async function makeSample(database: Database, files: FileStore, size: SampleSize) {
  const { tables } = database;
  // The fixed seed makes the draws repeatable. Both firms share this generator, so the size of the
  // first also shifts what the second draws.
  const random = makeRandom(20_260_401);
  // Hashed once and given to everyone, so all sample people sign in with the same password.
  const passwordHash = hashPassword(samplePassword());

  const addPeople = (companyId: number, people: Person[]) =>
    people.map(({ userName, fullName, role, roleId = null }) =>
      tables.users.add({
        companyId,
        userName,
        fullName,
        role,
        roleId,
        email: `${userName}@kestrova.example`,
        phone: '',
        hasAccount: true,
        isClientAccessRestricted: false,
        userClients: [],
        passwordHash,
      }),
    );

  async function fill(companyId: number, people: Person[], taskCount: number, clientCount: number) {
    const lists = addStartingLists(tables, companyId);
    const users = addPeople(companyId, people);
    addTeams(tables, companyId, users, ['Direct Tax', 'GST', 'Audit']);
    const world: TaskWorld = {
      companyId,
      users,
      reviewers: users.filter((user) => user.role !== 'User'),
      clients: addClients(tables, random, companyId, clientCount),
      projects: PROJECT_NAMES.map((name, i) =>
        tables.projects.add({
          companyId,
          name,
          description: '',
          categoryId: lists.categories[i % lists.categories.length]?.id,
          defaultEstimate: i % 2 ? '90' : '0',
          createdDate: new Date(Date.now() - 200 * DAY_MS).toISOString(),
        }),
      ),
      statuses: lists.statuses,
      priorityIds: lists.priorities.map((priority) => priority.id),
      tags: TAGS.map(([name, colorCode]) => tables.tags.add({ companyId, name, colorCode })),
    };
    // Only the first project, the first key of the titles, gets checklist lines.
    ['Collect the papers', 'File the return'].forEach((checkListName) =>
      tables.projectLines.add({ projectId: world.projects[0]!.id, checkListName }),
    );
    const { main } = await addShowcase(tables, files, world);
    // Moves the mass of tasks to the next round thousand, at least 101 above the main task: 101
    // leads to 1001, and 950 leads to 2001.
    tables.tasks.startIdsAt(Math.ceil((main.id + 100) / 1000) * 1000 + 1);
    addTasks(tables, random, world, taskCount);
    // Each area gets its own generator, seeded from company and position, for example 203 for the
    // fourth area of company 2. Extra draws in one area thus leave the others unchanged, but
    // reordering the list changes their seeds.
    for (const [i, add] of AREA_SAMPLES.entries())
      await add({ ...world, tables, files, mainTask: main, random: makeRandom(companyId * 100 + i) });
  }

  // Company 1 and user 1 are the makers' own; user 1 stands for tasks that a schedule made.
  tables.companies.add({ id: 1, name: 'Kestrova', email: '', address: '', featureFlags: [] });
  const system = {
    companyId: 1,
    userName: 'scheduler',
    fullName: 'Task Scheduler',
    role: 'User',
    roleId: null,
  };
  // The id has to be 1 because `addTasks` writes it as the creator of scheduled tasks. Without an
  // account this user is a name only.
  tables.users.add({ id: 1, ...system, hasAccount: false, passwordHash: '' });
  // People start at 11, well clear of the fixed user above.
  tables.users.startIdsAt(11);
  tables.tasks.startIdsAt(101);

  const byRank = tables.companies.add({
    name: 'Raman & Menon Associates',
    email: 'office@ramanmenon.example',
    address: '14, Cathedral Road\nGopalapuram\nChennai 600086',
    featureFlags: COMMON_FLAGS,
  });
  const { admin, supervisor, user, roleAdmin, roleUser } = sampleLogins;
  const colleagues = COLLEAGUES.map(([userName, fullName, role]) => ({ userName, fullName, role }));
  // Without a given number there is one client for eight tasks, but at least 60: 20 tasks give 60
  // clients, 800 give 100.
  const clients = size.clients ?? Math.max(60, Math.round(size.tasks / 8));
  await fill(byRank.id, [admin, supervisor, user, ...colleagues], size.tasks, clients);

  const byRole = tables.companies.add({
    name: 'Rao Shenoy LLP',
    email: 'office@raoshenoy.example',
    address: '5, Residency Road\nBengaluru 560025',
    featureFlags: [...COMMON_FLAGS, 'RoleBasedAccessControl'],
  });
  // Roles come before the staff, whose rows carry the role ids.
  const roles = addRoles(tables, byRole.id);
  const staff: Person[] = [
    { ...roleAdmin, roleId: roles.admin.id },
    { ...roleUser, roleId: roles.assistant.id },
    { userName: 'nisha', fullName: 'Nisha Bhat', role: 'Supervisor', roleId: roles.manager.id },
  ];
  // The second firm stays small: at most 80 tasks, however large the first one is.
  await fill(byRole.id, staff, Math.min(size.tasks, 80), 25);
  // Comes last, when the tasks and billing samples of both firms are in the tables.
  settleBillingStatuses(tables);
}
