/*
 * Tests the judge of single imports on made-up paths, then searches the project's real files for
 * folder circles, service files that nobody imports and classes claimed by two style sheets. The
 * searches for circles and classes first run on small samples with a known answer, so that an
 * empty result on the real files means something. Imports are read from the source text with
 * patterns, and `fileOf` turns each into a file, which drops packages.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { faultOf, fileOf, findCircles } from './importRooms.mjs';
import { findSharedClasses } from './sharedClasses';

const root = join(import.meta.dirname, '..');

// The importing files needn't exist, as only their paths are judged. The folders under `ui/` do
// matter: `ui/tasks` is an area because it is found on the disk. The last item is the expected
// message, or undefined for an allowed import.
it.each([
  ['ui/core/text/x.ts', '../../tasks/detail/TaskPage', /core knows no area/],
  ['ui/core/text/x.ts', '@/tasks/door', /core knows no area/],
  ['ui/billing/fees/x.ts', '@/tasks/detail/TaskPage', /only what ui\/tasks\/door.ts offers/],
  ['ui/billing/fees/x.ts', '../../tasks/door', undefined],
  ['ui/brandNew/x.ts', '../shell/start/startUi', /Only the shell/],
  ['ui/tasks/x.ts', '../../service/startService', /by HTTP/],
  ['ui/shell/x.ts', '@/tasks/detail/TaskPage', undefined],
  ['ui/tasks/x.ts', 'react', undefined],
  ['service/store/x.ts', '../tasks/records', /floors/],
  ['service/shared/x.ts', '../tasks/door', /floors/],
  ['service/tasks/x.ts', '../sample/makeSample', /floors/],
  ['service/tasks/x.ts', '../startService', /floors/],
  ['service/tasks/x.ts', '../admin/clients', /only what service\/admin\/door.ts offers/],
  ['service/tasks/saving/x.ts', '../../admin/door', undefined],
  ['service/tasks/x.ts', './saving/saveTask', undefined],
  ['service/startService.ts', './tasks/schedules/runMissedDays', undefined],
  ['service/billing/x.ts', '@/billing/invoices/checkInvoice', /stand in ui\/core/],
  ['service/billing/x.ts', '@/core/rules/invoiceLines', undefined],
  ['main/x.ts', '../scripts/ready.mjs', /What main\/ needs/],
])('judges in %s the import of %s', (file, source, fault) => {
  const found = faultOf(join(root, file), source);
  if (fault) expect(found).toMatch(fault);
  else expect(found).toBeUndefined();
});

/** The files of the rooms, without tests. */
const sources = (...rooms: string[]) =>
  rooms
    .flatMap((room) =>
      readdirSync(join(root, room), { recursive: true, encoding: 'utf8' }).map((name) => join(room, name)),
    )
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.|\.d\.ts$/.test(file));

/** Who imports what, as the pattern finds it. */
const importsIn = (pattern: RegExp) =>
  sources('ui', 'service', 'main').flatMap((file) =>
    [...readFileSync(join(root, file), 'utf8').matchAll(pattern)].flatMap(
      ([, source = '']): [string, string][] => {
        const target = fileOf(join(root, file), source);
        return target ? [[file, target]] : [];
      },
    ),
  );

it('finds no folders that lean on each other in a circle', () => {
  // a, b and c form the circle; d is only leaned on, stays a group of one and isn't reported.
  expect(
    findCircles([
      ['a/x', 'b/x'],
      ['b/y', 'c/y'],
      ['c/z', 'a/z'],
      ['c/z', 'd/z'],
    ]),
  ).toEqual([['a', 'b', 'c']]);

  // Leaves out `import type`, which loads nothing at run time. `[^;]*?` lets an import run over
  // several lines without reaching past the end of its statement.
  const imports = importsIn(/^(?:import|export)\s(?!type\b)[^;]*?from\s+'([^']+)'/gm);
  expect(findCircles(imports)).toEqual([]);
  // Nor a part of an area, with all that lies in its folder.
  const partOf = (file: string) =>
    join(...file.split('/').slice(0, 3), file.split('/').length > 3 ? '*' : '');
  // Folds deeper folders into the third level: `ui/tasks/detail/fields/x.ts` counts as
  // `ui/tasks/detail`, while `ui/tasks/door.ts` stays in `ui/tasks`.
  expect(findCircles(imports.map(([file, target]) => [partOf(file), partOf(target)]))).toEqual([]);
});

it("finds no operations of the service that are missing in their area's routes", () => {
  // Imports of types count as use here, unlike in the search for circles. Tests aren't read, so a
  // file that only they import still shows up as unused.
  const used = new Set(importsIn(/\bfrom\s+'([^']+)'/g).map(([, target]) => target));
  const unused = sources('service').filter((file) => !used.has(file));
  // What starts it, for its users and for tests.
  expect(unused).toEqual(['service/serve.ts', 'service/startForTest.ts']);
});

it('finds no class that two style sheets claim', () => {
  // b.css isn't named, since it has `.card` only behind `.page` or together with `.own`.
  expect(
    findSharedClasses([
      ['a.css', '.card { gap: 1px } @media (width < 9px) { .card h1, .own { gap: 1px } }'],
      ['b.css', '.page .card { gap: 1px } .card.own { gap: 1px } /* .own {} */'],
      ['c.css', '.sheet > td { gap: 1px } .card:hover { gap: 1px }'],
    ]),
  ).toEqual(['.card: a.css, c.css']);

  const names = readdirSync(join(root, 'ui'), { recursive: true, encoding: 'utf8' });
  const sheets = names.filter((name) => name.endsWith('.css'));
  expect(
    findSharedClasses(sheets.map((name) => [name, readFileSync(join(root, 'ui', name), 'utf8')])),
  ).toEqual([]);
});
