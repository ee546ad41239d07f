/*
 * Fills one firm with sample grades, CRM statuses, leave types, holidays, assets and work
 * settings. The rows hang on the clients and users already in the tables, and an empty table
 * simply yields none for them. Variety comes from the position in each list and not from chance,
 * so only the dates differ from one day's run to the next.
 */
import { DAY_MS } from '@/core/format/calendarUnits';
import type { SampleWorld } from '../shared/sample/SampleWorld';

/**
 * The order counts: the lead gets index 4, the others go round indexes 0 to 3.
 */
const GRADES = ['Article Assistant', 'Associate', 'Senior Associate', 'Manager', 'Partner'];

const CRM_STATUSES: [name: string, colorCode: string, showInBoard: boolean][] = [
  ['New Enquiry', '#1358d6', true],
  ['Contacted', '#0e7490', true],
  ['Proposal Sent', '#7c3aed', true],
  ['Won', '#15803d', true],
  ['Lost', '#6c757d', false],
];

const LEAVE_TYPES: [type: string, totalPerYear: number, maxCarryForward: number][] = [
  ['Casual Leave', 12, 0],
  ['Sick Leave', 10, 0],
  ['Earned Leave', 15, 30],
];

/**
 * The year is put in front later, so month and day need their two digits to form an ISO day.
 */
const HOLIDAYS: [day: string, reason: string][] = [
  ['01-14', 'Pongal'],
  ['01-26', 'Republic Day'],
  ['05-01', 'May Day'],
  ['08-15', 'Independence Day'],
  ['10-02', 'Gandhi Jayanti'],
  ['12-25', 'Christmas'],
];

const ASSETS = [
  'Digital signature token',
  'Stock register 2025',
  'Original PAN card',
  'Sale deed',
  'Office Laptop 2',
];

/** Every third client has left something; one movement each, the last one out again. */
function addAssets({ tables, companyId }: SampleWorld) {
  // A negative number of days lies ahead of today. Callers cut the first ten characters where they
  // need the day without the time, which is the day in UTC.
  const day = (back: number) => new Date(Date.now() - back * DAY_MS).toISOString();
  tables.clients.of(companyId).forEach((client, i) => {
    // Only indexes 0, 3, 6 and so on get past this, which keeps i / 3 below a whole number.
    if (i % 3) return;
    // Odd positions have no expiry. Client 0 has an asset that expired 150 days ago, and client 6
    // one that expires in 30 days, as 150 - 6 * 30 is -30.
    const asset = tables.assets.add({
      companyId,
      assetName: ASSETS[(i / 3) % ASSETS.length],
      clientId: client.id,
      expiryDate: i % 2 ? null : day(150 - i * 30).slice(0, 10),
      description: i ? '' : 'Kept in the safe, second drawer',
    });
    const movement = { companyId, clientId: client.id, assetId: asset.id, createdBy: 'Meena Sundaram' };
    if (i % 4)
      tables.assetRegister.add({
        ...movement,
        isIn: true,
        inOutDate: day(40 + i).slice(0, 10),
        description: 'For filing the return',
        createdDate: day(40 + i),
      });
    if (i % 5 === 0)
      tables.assetRegister.add({
        ...movement,
        isIn: false,
        inOutDate: day(3).slice(0, 10),
        description: '',
        createdDate: day(3),
      });
  });
  tables.assets.add({ companyId, assetName: 'Rubber stamp without an owner', clientId: null });
}

/** Called once for each firm, after its people, clients and tasks are there. */
export function addAdminSample(world: SampleWorld) {
  const { tables, companyId } = world;
  GRADES.forEach((grade) => tables.grades.add({ companyId, grade }));
  CRM_STATUSES.forEach(([name, colorCode, showInBoard], i) =>
    tables.crmStatuses.add({ companyId, name, colorCode, order: i + 1, showInBoard }),
  );
  LEAVE_TYPES.forEach(([type, totalPerYear, maxCarryForward]) =>
    tables.leaveTypes.add({ companyId, type, totalPerYear, maxCarryForward }),
  );
  const year = new Date().getFullYear();
  // Six days in two years make twelve rows, so there are holidays ahead even at the end of
  // December.
  for (const of of [year, year + 1])
    HOLIDAYS.forEach(([day, reason]) =>
      tables.holidays.add({ companyId, holidayDate: `${of}-${day}`, reason, isRestricted: false }),
    );
  tables.companies.update(companyId, { countryId: 1, phone: '+91 44 4200 1100' });
  addAssets(world);

  const users = tables.users.of(companyId);
  // The first administrator leads everybody, including themselves. Without one, leadUserId is null
  // and nobody gets the last grade.
  const lead = users.find((user) => user.role === 'Admin');
  // Pay goes round in five steps, from 30,000 at index 0 to 78,000 at index 4, and starts over at
  // index 5.
  users.forEach((user, i) =>
    tables.employeeSettings.add({
      userId: user.id,
      userName: user.userName,
      totalHoursPerWeek: 40,
      monthlyCTC: 30_000 + (i % 5) * 12_000,
      grade: GRADES[user === lead ? 4 : i % 4] ?? '',
      taskBoardPermission: user.role === 'Admin' ? 3 : user.role === 'Supervisor' ? 2 : 1,
      leadUserId: lead?.id ?? null,
    }),
  );
}
