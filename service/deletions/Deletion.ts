import type { Kind, OnlyIf, Place } from './places';

type Noun = string | [one: string, many: string];

export interface Deletion {
  /** What the refusal calls the record. */
  name?: string;
  /** What it calls the record when another one is deleted, whose user may not see it. */
  nameAlong?: (row: Record<string, unknown>) => string;
  /** Says how the others stand to it: "names" and "name" without more. */
  verb?: [one: string, many: string];
  /** While records name it there, it can't be deleted. */
  refusedFor?: Partial<Record<Place, Noun>>;
  refusedIf?: OnlyIf;
  advice?: string;
  /** Deleted with it, as far as their own rules let them. */
  takes?: Place[];
  /** These go on without it; the value is what the field then holds. */
  leaves?: Partial<Record<Place, 0 | null>>;
  /** While records name it there, it is only put out of sight, and they go on showing it. */
  keptFor?: Place[] | 'always';
  onlyIf?: OnlyIf;
  /** Fields with the ids of stored files. */
  files?: string[];
}

export type Deletions = { [K in Kind]?: Deletion };

/** The kinds that can be deleted. Each area adds its own here, in its `deletions.ts`; others are never deleted. */
export interface Deletables {}
