import type { TextKey } from '@/catalogue/textKey';
import { begunWork } from './begunWork';
import type { Draft, Together } from './draft';

/** What is kept of a draft: for a record that isn't stored anywhere also what it was begun with. */
export interface Kept<T> {
  draft: Draft<T>;
  start?: T;
}

interface Rules<T> {
  together?: Together<T>;
  /** How the fields are called when a colleague has changed one as well. */
  labels?: Partial<Record<keyof T, TextKey>>;
  /** New records come with more than what is typed, as a copy of another one does. */
  keepsStart?: boolean;
}

/**
 * One kind of record that is edited. With a name its drafts outlast a reload, a crash and the session. They are written
 * down readable: never for a record with a password.
 */
export const draftsOf = <T extends object>(name?: string, rules: Rules<T> = {}) => ({
  ...rules,
  kept:
    name === undefined
      ? undefined
      : begunWork<Kept<T>>(name, (one, other) => ({ ...other, draft: { ...one.draft, ...other.draft } })),
});
export type Drafts<T extends object> = ReturnType<typeof draftsOf<T>>;
