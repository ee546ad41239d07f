import { ChevronDown } from 'lucide-react';
import { useId, useState, type ReactNode } from 'react';
import './ReportAccordion.css';

interface SummaryItem {
  key: string;
  label: string;
  value: string | number;
  icon?: ReactNode;
}

interface Props {
  title: string;
  summary: readonly SummaryItem[];
  /** Kept while the panel is closed. Given as a function it is only made when the panel opens first. */
  children: ReactNode | (() => ReactNode);
  defaultExpanded?: boolean;
}

/** A group of a report: its figures in the heading, its rows when opened. */
export function ReportAccordion({ title, summary, children, defaultExpanded = false }: Props) {
  const [isOpen, setOpen] = useState(defaultExpanded);
  const [wasOpened, setOpened] = useState(defaultExpanded);
  const id = useId();
  const toggle = () => {
    setOpen(!isOpen);
    setOpened(true);
  };
  return (
    <section className="card report-accordion">
      <header>
        <h3 id={`${id}-title`}>{title}</h3>
        <ul>
          {summary.map((item) => (
            <li key={item.key}>
              {item.icon}
              {item.label} : <span>{item.value}</span>
            </li>
          ))}
        </ul>
        <button
          type="button"
          className={isOpen ? 'report-accordion-toggle' : 'report-accordion-toggle collapsed'}
          aria-expanded={isOpen}
          aria-controls={id}
          aria-labelledby={`${id}-title`}
          onClick={toggle}
        >
          <ChevronDown size={18} aria-hidden />
        </button>
      </header>
      <div id={id} className="report-accordion-body" hidden={!isOpen}>
        {typeof children === 'function' ? wasOpened && children() : children}
      </div>
    </section>
  );
}
