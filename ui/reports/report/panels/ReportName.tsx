import './ReportName.css';

/** The report's name as in the menu, at the left of what narrows and saves it. */
export const ReportName = ({ text }: { text: string }) => <h1 className="report-name">{text}</h1>;
