import type { ComponentProps } from 'react';
import './Switch.css';

/** An on or off that counts at once; its label stands beside it. A button with the class looks the same. */
export const Switch = (props: Omit<ComponentProps<'input'>, 'type' | 'role' | 'className'>) => (
  <input {...props} type="checkbox" role="switch" className="switch" />
);
