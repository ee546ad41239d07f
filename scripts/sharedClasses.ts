const COMMENTS_AND_STRINGS = /\/\*[\s\S]*?\*\/|"[^"]*"|'[^']*'/g;

/** What a style sheet claims as its own: classes that it styles without naming another one beside them. */
function classesOf(css: string): Set<string> {
  const heads = css.replace(COMMENTS_AND_STRINGS, '').matchAll(/([^{};]+)\{/g);
  const selectors = [...heads].flatMap(([, head = '']) => head.split(/,(?![^(]*\))/));
  const claims = selectors.map((selector) => new Set(selector.match(/\.[a-z][\w-]*/gi)));
  return new Set(claims.flatMap((names) => (names.size === 1 ? [...names] : [])));
}

/** Styles are global and stay loaded, so a class that two sheets claim spoils one screen after the other was open. */
export function findSharedClasses(sheets: readonly (readonly [file: string, css: string])[]): string[] {
  const owners = new Map<string, string[]>();
  for (const [file, css] of sheets) {
    for (const name of classesOf(css)) owners.set(name, [...(owners.get(name) ?? []), file]);
  }
  return [...owners]
    .filter(([, files]) => files.length > 1)
    .map(([name, files]) => `${name}: ${files.join(', ')}`);
}
