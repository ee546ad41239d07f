import { Calendar } from 'lucide-react';

/** A date or time that may be missing. */
export const ReportDate = ({ text }: { text: string }) =>
  text ? (
    <span className="report-date">
      <Calendar size={14} strokeWidth={1.7} aria-hidden />
      {text}
    </span>
  ) : (
    '--'
  );
