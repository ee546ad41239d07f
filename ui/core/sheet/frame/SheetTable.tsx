import type { ReactNode, RefObject } from 'react';
import { LoadingCover } from '@/core/controls/display/LoadingCover';
import { moveBetweenRows } from '../table/moveBetweenRows';
import '../table/sheet.css';

interface Props {
  /** The box in which the table scrolls, as `SheetRows` needs it. */
  scroller: RefObject<HTMLDivElement | null>;
  /** Sets the columns' widths and how narrow the table may become. */
  className: string;
  /** Rows are being read; what stands there may change. */
  isReading?: boolean;
  /** The headings. */
  head: ReactNode;
  /** The rows. */
  children: ReactNode;
}

/** The table of a sheet, which scrolls by itself. */
export const SheetTable = ({ scroller, className, isReading = false, head, children }: Props) => (
  <div className="sheet-box">
    <div ref={scroller} className="sheet-scroller" aria-busy={isReading}>
      <table className={`sheet-table ${className}`}>
        {head}
        <tbody onKeyDown={moveBetweenRows}>{children}</tbody>
      </table>
    </div>
    {isReading && <LoadingCover />}
  </div>
);
