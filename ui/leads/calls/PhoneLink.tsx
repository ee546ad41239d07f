import { safeHref } from '@/core/text/safeHref';
import './outcomes/badges.css';

interface Props {
  number: string | null | undefined;
  title?: string;
}

/** The first number of the text, as a telephone takes it: people write two into one field, or an extension. */
export const telHref = (number: string | null | undefined): string | undefined => {
  const dialled = (number ?? '')
    .split(/[a-z,;/]/i, 1)
    .join('')
    .replace(/[^\d+*#]/g, '');
  return /\d/.test(dialled) ? safeHref(`tel:${dialled}`) : undefined;
};

/** A number that the computer's telephone dials; a dash without one. */
export function PhoneLink({ number, title }: Props) {
  if (!number?.trim()) return <span className="call-none">—</span>;
  const href = telHref(number);
  return href ? (
    <a href={href} className="call-phone" title={title}>
      {number}
    </a>
  ) : (
    <span>{number}</span>
  );
}
