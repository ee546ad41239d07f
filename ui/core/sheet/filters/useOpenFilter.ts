import { useState } from 'react';

/** Which column's filter is open: at most one. */
export function useOpenFilter<C extends string>() {
  const [open, setOpen] = useState<C>();
  return (column: C) => ({
    isOpen: open === column,
    onToggle: () => setOpen((now) => (now === column ? undefined : column)),
    onClose: () => setOpen((now) => (now === column ? undefined : now)),
  });
}
