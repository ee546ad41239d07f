/** The choice by which the first entry of a list is added; no record has this id. */
export const ADD_FIRST = -1;

/** The choices of a select or, while there are none, the offer to add the first. */
export const orAddFirst = <O extends { value?: number; label: string }>(
  options: O[],
  label: string | false,
): (O | { value: number; label: string })[] =>
  options.length || !label ? options : [{ value: ADD_FIRST, label: `+ ${label}` }];
