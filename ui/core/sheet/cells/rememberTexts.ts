import type { TFunction } from 'i18next';

/** Gives each text of the catalogue once: a table asks for the same ones in all its rows. */
export function rememberTexts(t: TFunction): TFunction {
  const known = new Map<string, string>();
  const remembered = (key: string, values: Record<string, unknown> = {}) => {
    const question = [key, ...Object.values(values)].join('\n');
    let text = known.get(question);
    if (text === undefined) known.set(question, (text = String(t(key as never, values as never))));
    return text;
  };
  return remembered as unknown as TFunction;
}
