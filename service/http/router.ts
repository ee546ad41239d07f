import type { Access } from '../access/access';
import type { Call } from './call';

export interface Route {
  method: string;
  /** Relative to "/api", with `{name}` for a variable piece; `{id}` and `{…Id}` take whole numbers only. */
  path: string;
  /** Held to before the operation runs. */
  access: Access;
  handle: (call: Call) => unknown;
}

const by =
  (method: string) =>
  (path: string, access: Access, handle: Route['handle']): Route => ({ method, path, access, handle });
export const get = by('GET');
export const post = by('POST');
export const put = by('PUT');
export const patch = by('PATCH');
export const del = by('DELETE');

const variable = /\{(\w+)\}/g;
const isNumber = (name: string) => /(^id|Id)$/.test(name);

/** The same for two routes that no request could tell apart; in the alphabet the narrower one comes first. */
const shapeOf = ({ method, path }: Route) =>
  `${method} ${path.replace(variable, (_, name) => (isNumber(name) ? '{1}' : '{a}')).toLowerCase()}`;

const patternOf = ({ method, path }: Route) => {
  const pieces = path.replace(variable, (_, name) => `(?<${name}>${isNumber(name) ? '\\d+' : '[^/]+'})`);
  return new RegExp(`^${method} ${pieces}$`, 'i');
};

/**
 * Finds the route of a path without regard to letter case and to the order of the routes: fixed words win over
 * variable pieces, and numbers over any text.
 */
export class Router {
  private routes: { route: Route; pattern: RegExp }[];

  constructor(routes: Route[]) {
    const shapes = new Map<string, Route>();
    for (const route of routes) {
      const shape = shapeOf(route);
      if (shapes.has(shape)) throw new Error(`Two routes for ${route.method} ${route.path}`);
      shapes.set(shape, route);
    }
    const inOrder = [...shapes].sort(([one], [other]) => (one < other ? -1 : 1));
    this.routes = inOrder.map(([, route]) => ({ route, pattern: patternOf(route) }));
  }

  find(method: string, path: string): { route: Route; params: Record<string, string> } | undefined {
    for (const { route, pattern } of this.routes) {
      const found = pattern.exec(`${method} ${path}`);
      if (found) return { route, params: { ...found.groups } };
    }
    return undefined;
  }
}
