import { listErrorMessages } from '../http/showErrorMessages';

export interface RowFault {
  /** As the spreadsheet numbers it; missing when the fault concerns the whole file. */
  row?: number;
  message: string;
}

/** "Row 12: The name is missing." */
const faultOf = (text: string): RowFault => {
  const [, row, message] = /^row\s+(\d+)\s*[:.-]\s*(.+)$/is.exec(text) ?? [];
  return row && message ? { row: Number(row), message } : { message: text };
};

/** The reasons of a refused import, in any shape in which the server gives them. */
export const rowFaults = (reasons: unknown): RowFault[] => listErrorMessages(reasons).map(faultOf);
