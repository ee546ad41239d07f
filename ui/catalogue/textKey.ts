import type { en } from './en';
import type { KeysWithoutText } from './keysWithoutText';

type Paths<Node> = {
  [Key in keyof Node & string]: Node[Key] extends string ? Key : `${Key}.${Paths<Node[Key]>}`;
}[keyof Node & string];

/** A full key of the English catalogue, such as `common.save`: the type for tables of keys. */
export type TextKey = Paths<typeof en>;

/** A key that only has the default text its caller passes. */
export type DefaultTextKey = Paths<KeysWithoutText>;
