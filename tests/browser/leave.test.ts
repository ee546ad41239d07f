/*
 * Follows one leave through the browser: the member requests it, the lead approves it, and it is
 * read back from the downloaded register and from the member's own calendar. The expected figures
 * are worked out here from the weekdays of January, and each view is compared with them. All users
 * share one page in turn, so forgetUser has to end one before enter brings in the next. The last
 * part checks in for today and expects the logout to write the check-out time.
 */
import { readFile } from 'node:fs/promises';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { dayOf } from '../../service/http/days';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { readWorkbook } from '../readWorkbook';
import { askAs, openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 60 });
});
afterAll(() => app?.close());

const { admin: lead, user: member } = sampleLogins;
/**
 * Next year, so that the leave lies ahead on whichever day the test runs.
 */
const year = new Date().getFullYear() + 1;
const january = Array.from({ length: 31 }, (_, i) => i + 1);
const weekdayOf = (day: number) => new Date(year, 0, day).getDay();
/**
 * A fixed free day that falls on a weekend counts once, since this asks about the day and does not
 * add up reasons.
 */
const isFree = (day: number) => [0, 6].includes(weekdayOf(day)) || day === 14 || day === 26;
/** From the Friday before Republic Day to the day after it: over a weekend and a holiday. */
const from = [25, 24, 23, 22, 21, 20, 19].find((day) => weekdayOf(day) === 5)!;
/**
 * Seven days in a row hold exactly one Friday, so a start is always found. If January begins on a
 * Friday, it is the 22nd, and the leave is the six days from 22 to 27.
 */
const leave = january.filter((day) => day >= from && day <= 27);
/**
 * In that same January ten weekend days and two weekday holidays drop out, which leaves 19.
 */
const workingDays = january.filter((day) => !isFree(day));

it('takes leave and attendance from the request to the register, every day counted alike', async () => {
  const { page, url } = app;
  const dialog = page.getByRole('dialog');
  const row = page.getByRole('row', { name: new RegExp(member.fullName) });
  // Waits for the member's row whoever signs in, because the lead's steps read the same row.
  const enter = async ({ userName }: { userName: string }) => {
    await signIn(page, url, userName, samplePassword());
    await page.goto(`${url}/#/leave-calendar`);
    await row.waitFor();
  };
  // Only goes forward, so the calendar has to open on an earlier month.
  const showJanuary = async () => {
    while (!(await page.getByRole('heading', { name: `January ${year}` }).isVisible()))
      await page.getByRole('button', { name: 'Next' }).click();
  };
  /** Other leave of the sample may lie in the month's first days. */
  const marked = (look: string) =>
    row
      .locator('td')
      .evaluateAll(
        (cells, name) => cells.flatMap((cell, i) => (i > 17 && cell.classList.contains(name) ? [i + 1] : [])),
        look,
      );
  // The session is kept in sessionStorage; the reload drops what the page still holds in memory.
  const forgetUser = async () => {
    await page.evaluate(() => sessionStorage.clear());
    await page.reload();
  };

  await enter(member);
  await page.getByRole('button', { name: 'New Leave', exact: true }).click();
  await dialog.getByLabel('Start Date').fill(`${from}/01/${year}`);
  await dialog.getByLabel('End Date').fill(`27/01/${year}`);
  // The dialog counts calendar days, weekend and holiday included: six for 22 to 27.
  await dialog.getByText(`Leave duration: ${leave.length} days`).waitFor();
  // The second press must not file a second request: the lead's Approve button would then be found
  // twice, and the click on it would fail.
  await dialog.getByRole('button', { name: 'Save' }).dblclick();
  await dialog.waitFor({ state: 'detached' });
  await showJanuary();
  // The cell at index 18 is day 19, the earliest possible start, so a mark on a wrong day from
  // there on fails as well.
  await expect.poll(() => marked('is-requested')).toEqual(leave);
  await forgetUser();

  await enter(lead);
  await showJanuary();
  await page.getByRole('button', { name: /Requests$/ }).click();
  await dialog
    .getByRole('row', { name: `from ${from}/01/${year}` })
    .getByRole('button', { name: 'Approve' })
    .click();
  await expect.poll(() => marked('is-on-leave')).toEqual(leave);
  // The wait begins before the click, or a quick download would be missed.
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Download Register' }).click(),
  ]);
  const { Attendance: lines = [] } = readWorkbook(await readFile(await download.path()));
  const line = lines.find(([name]) => name === member.fullName)!;
  // After the name comes the number of working days, then a letter for each day. Approved leave
  // does not change them: a working day on leave is still an "A".
  expect(line.slice(1)).toEqual([workingDays.length, ...january.map((day) => (isFree(day) ? 'H' : 'A'))]);
  // Nobody checks in on a holiday, and this test runs on every day.
  const holidays = await askAs<{ id: number; holidayDate: string }[]>(page, 'GET', 'publicholidays');
  // Has to come before forgetUser, as askAs speaks with the lead's session.
  for (const { id, holidayDate } of holidays)
    if (holidayDate === dayOf(new Date())) await askAs(page, 'DELETE', `publicholidays/${id}`);
  await forgetUser();

  await enter(member);
  await showJanuary();
  await page.getByRole('button', { name: 'Calendar View' }).click();
  // Here only the working days of the leave count: 22, 25 and 27 make 3 of 19, with 16 absent,
  // while the total leave stays at 6.
  const onLeave = leave.filter((day) => !isFree(day)).length;
  await page.getByText(`Working Days: ${onLeave} / ${workingDays.length}`).waitFor();
  await page.getByText(`Absent Days: ${workingDays.length - onLeave}`).waitFor();
  await page.getByText(new RegExp(`Total Leave: ${leave.length} /`)).waitFor();

  await page.getByRole('button', { name: 'Team View' }).click();
  const today = row.locator('.is-today');
  await today.getByRole('button').click();
  await dialog.getByRole('button', { name: 'Check-In' }).click();
  // Midnight has passed at whatever hour the test runs.
  await dialog.getByLabel('Check-in Time (hh:mm)').fill('00:00');
  await dialog.getByLabel('Check-out Time (hh:mm)').fill('');
  // A toast that flies over a button swallows a press on it.
  const hasPassed = page.evaluate(async () => {
    // This runs in the page while the test goes on. It is started before the save and awaited
    // after it, so that the toast is watched from its first frame.
    const { x, y, width, height } = document.querySelector('.user-panel-button')!.getBoundingClientRect();
    const seen = { toast: false, over: false };
    // Ends only when a toast has been seen and none is left, so the logout below finds the button
    // free.
    while (!seen.toast || document.querySelector('.Toastify__toast')) {
      await new Promise(requestAnimationFrame);
      seen.toast ||= document.querySelector('.Toastify__toast') !== null;
      // Asks what lies on top at the middle of the button, where a click would land.
      seen.over ||= !!document.elementFromPoint(x + width / 2, y + height / 2)?.closest('.Toastify');
    }
    return seen.over;
  });
  await dialog.getByRole('button', { name: 'Save' }).dblclick();
  await expect.poll(() => today.getAttribute('class')).toContain('is-attended');
  expect(await hasPassed).toBe(false);
  // The page's own clock, as "hh:mm".
  const clock = () => page.evaluate(() => new Date().toTimeString().slice(0, 5));
  const before = await clock();
  await page.locator('.user-panel-button').first().click();
  await page.getByRole('menuitem', { name: 'Logout' }).click();
  await page.getByLabel('User Name').waitFor();
  const after = await clock();
  await enter(member);
  await today.getByRole('button').click();
  await dialog.getByRole('button', { name: 'View Attendance' }).click();
  // The check-out was left empty, so this time comes from the logout. The minute may turn
  // meanwhile: with 14:59 before and 15:00 after, either is right.
  expect([before, after]).toContain(await dialog.getByLabel('Check-out Time (hh:mm)').inputValue());
});
