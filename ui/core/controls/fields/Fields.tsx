/*
 * Makes a group of fields read-only twice over: the disabled fieldset stops the native controls
 * inside it, and the context tells components that ask.
 */
import type { ReactNode } from 'react';
import { ReadOnlyContext } from './useIsReadOnly';
import './Fields.css';

interface Props {
  /** They can be read, but not changed. */
  isReadOnly: boolean;
  className?: string;
  children: ReactNode;
}

export const Fields = ({ isReadOnly, className = '', children }: Props) => (
  <ReadOnlyContext value={isReadOnly}>
    <fieldset className={`fields ${className}`} disabled={isReadOnly}>
      {children}
    </fieldset>
  </ReadOnlyContext>
);
