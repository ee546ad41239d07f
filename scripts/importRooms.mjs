// The lint rule that keeps imports going one way: the ground, then the areas, then what puts them together.
import { existsSync, readdirSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const ground = ['core', 'catalogue', 'assets'];

/** A folder that is added under `ui/` is an area from its first day. */
const areas = readdirSync(join(root, 'ui'), { withFileTypes: true })
  .filter((entry) => entry.isDirectory() && ![...ground, 'shell'].includes(entry.name))
  .map(({ name }) => name);

/** The file or folder that an import means, from the project's root; nothing for a package. */
function targetOf(file, source) {
  if (source.startsWith('@/')) return join('ui', source.slice(2));
  return source.startsWith('.') ? relative(root, join(dirname(file), source)) : undefined;
}

const roomOf = (path) => {
  const [top, second = '', file] = path.split(/[\\/]/);
  if (top !== 'ui') return `/${top}`;
  // What lies in `ui/` itself only starts the shell.
  return file === undefined && second.includes('.') ? 'shell' : second;
};

const isDoor = (path) => /^(ui|service)[\\/][^\\/]+[\\/]door(\.ts)?$/.test(path);

const serviceGround = ['store', 'http', 'access', 'sheets', 'deletions'];
/** 0 the ground, 1 what all areas share, 2 the areas, 3 what puts them together. */
function floorOf([, second, file]) {
  if (file === undefined || second === 'sample') return 3;
  return serviceGround.includes(second) ? 0 : second === 'shared' ? 1 : 2;
}

function serviceFault(path, target) {
  const [from, to] = [path.split(/[\\/]/), target.split(/[\\/]/)];
  const [floor, other] = [floorOf(from), floorOf(to)];
  if (other > floor) return 'The service stands on floors: this one is above. See service/README.md.';
  if (floor === 2 && other === 2 && from[1] !== to[1] && !isDoor(target))
    return `Another area uses only what service/${to[1]}/door.ts offers.`;
  return undefined;
}

/** For the host and the service; their tests may use everything. */
function programFault(path, target) {
  const [from, to] = [path, target].map((one) => one.split(/[\\/]/)[0]);
  if (/\.test\.ts$/.test(path)) return undefined;
  if (to === 'ui')
    return roomOf(target) === 'core'
      ? undefined
      : 'Rules that the screens share with others stand in ui/core.';
  if (from !== to) return `What ${from}/ needs stands in it.`;
  return from === 'service' ? serviceFault(path, target) : undefined;
}

/** What is wrong with this import, if anything. */
export function faultOf(file, source) {
  const target = targetOf(file, source);
  const path = relative(root, file);
  if (!target) return undefined;
  if (/^(main|service)[\\/]/.test(path)) return programFault(path, target);
  if (!path.startsWith('ui')) return undefined;
  const [from, to] = [roomOf(path), roomOf(target)];
  if (from === to || ground.includes(to)) return undefined;
  if (to.startsWith('/')) {
    return ['/main', '/service'].includes(to)
      ? 'The UI reaches the host by `desktop` and the service by HTTP.'
      : undefined;
  }
  if (to === 'shell' && from !== 'shell') return 'Only the shell puts areas together.';
  if (ground.includes(from)) return 'The core knows no area of the work.';
  if (from !== 'shell' && areas.includes(to) && !isDoor(target))
    return `Another area uses only what ui/${to}/door.ts offers.`;
  return undefined;
}

/** Folders that lean on each other in a circle, each circle once, from `[file, file it imports]` pairs. */
export function findCircles(imports) {
  const next = new Map();
  for (const [file, target] of imports) {
    const [from, to] = [dirname(file), dirname(target)];
    if (from !== to) next.set(from, (next.get(from) ?? new Set()).add(to));
  }
  const circles = [];
  const order = new Map();
  const lowest = new Map();
  const open = [];
  const visit = (folder) => {
    order.set(folder, order.size);
    lowest.set(folder, order.get(folder));
    open.push(folder);
    for (const to of next.get(folder) ?? []) {
      if (!order.has(to)) visit(to);
      if (open.includes(to)) lowest.set(folder, Math.min(lowest.get(folder), lowest.get(to)));
    }
    if (lowest.get(folder) !== order.get(folder)) return;
    const circle = open.splice(open.indexOf(folder));
    if (circle.length > 1) circles.push(circle.sort());
  };
  for (const folder of next.keys()) if (!order.has(folder)) visit(folder);
  return circles;
}

/** The file behind an import, with its ending. */
export const fileOf = (file, source) => {
  const target = targetOf(file, source);
  if (!target) return undefined;
  return ['', '.ts', '.tsx']
    .map((end) => target + end)
    .find((path) => /\.(tsx?|mjs)$/.test(path) && existsSync(join(root, path)));
};

const check = (context) => (node) => {
  const source = node.source?.value;
  const fault = typeof source === 'string' && faultOf(context.filename, source);
  if (fault) context.report({ node: node.source, message: fault });
};

export const importRooms = {
  rules: {
    'one-way': {
      create: (context) => ({
        ImportDeclaration: check(context),
        ExportNamedDeclaration: check(context),
        ExportAllDeclaration: check(context),
        ImportExpression: check(context),
      }),
    },
  },
};
