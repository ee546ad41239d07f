import { Printer } from 'lucide-react';
import { IconButton } from '@/core/controls/buttons/IconButton';

export const PrintButton = ({ onClick }: { onClick: () => void }) => (
  <IconButton title="Print Cases" onClick={onClick}>
    <Printer size={20} strokeWidth={1.5} color="var(--colour-primary)" aria-hidden />
  </IconButton>
);
