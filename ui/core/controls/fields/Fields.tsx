import type { ReactNode } from 'react';
import './Fields.css';

interface Props {
  /** They can be read, but not changed. */
  isReadOnly: boolean;
  children: ReactNode;
}

export const Fields = ({ isReadOnly, children }: Props) => (
  <fieldset className="fields" disabled={isReadOnly}>
    {children}
  </fieldset>
);
