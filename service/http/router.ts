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

interface Node {
  fixed: Map<string, Node>;
  variable: { name: string; isNumber: boolean; node: Node }[];
  routes: Map<string, Route>;
}

const newNode = (): Node => ({ fixed: new Map(), variable: [], routes: new Map() });

const isNumber = (name: string) => /(^id|Id)$/.test(name);
/** The same for two routes that no request could tell apart. */
const shapeOf = ({ method, path }: Route) =>
  `${method} ${path.replace(/\{(\w+)\}/g, (_, name) => (isNumber(name) ? '{1}' : '{a}')).toLowerCase()}`;

/**
 * Finds the route of a path without regard to letter case and to the order of the routes: fixed words win over
 * variable pieces.
 */
export class Router {
  private root = newNode();
  private shapes = new Set<string>();

  constructor(routes: Route[]) {
    routes.forEach((route) => this.add(route));
  }

  private add(route: Route) {
    const shape = shapeOf(route);
    if (this.shapes.has(shape)) throw new Error(`Two routes for ${route.method} ${route.path}`);
    this.shapes.add(shape);
    let node = this.root;
    for (const piece of route.path.split('/')) {
      const name = /^\{(\w+)\}$/.exec(piece)?.[1];
      if (name) {
        let known = node.variable.find((v) => v.name === name);
        if (!known) {
          known = { name, isNumber: isNumber(name), node: newNode() };
          // A number is the narrower match: it is tried before a piece that takes any text.
          if (known.isNumber) node.variable.unshift(known);
          else node.variable.push(known);
        }
        node = known.node;
      } else {
        const word = piece.toLowerCase();
        if (!node.fixed.has(word)) node.fixed.set(word, newNode());
        node = node.fixed.get(word)!;
      }
    }
    node.routes.set(route.method, route);
  }

  find(method: string, path: string): { route: Route; params: Record<string, string> } | undefined {
    const pieces = path.split('/').filter(Boolean);
    const walk = (node: Node, at: number, params: Record<string, string>): ReturnType<Router['find']> => {
      const piece = pieces[at];
      if (piece === undefined) {
        const route = node.routes.get(method);
        return route && { route, params };
      }
      const next = node.fixed.get(piece.toLowerCase());
      const found = next && walk(next, at + 1, params);
      if (found) return found;
      for (const v of node.variable) {
        if (v.isNumber && !/^\d+$/.test(piece)) continue;
        const inner = walk(v.node, at + 1, { ...params, [v.name]: piece });
        if (inner) return inner;
      }
      return undefined;
    };
    return walk(this.root, 0, {});
  }
}
