/*
 * Draws a row of buttons to choose a number of days; the parent holds the choice and learns of
 * clicks through onClick.
 */
import './DaysFilterGroup.css';

interface Props {
  /**
   * days is also the React key, so a value may occur just once.
   */
  options: readonly { days: number; label: string }[];
  currentDays: number;
  onClick: (days: number) => void;
  /** Stands before the buttons. */
  label?: string;
}

/**
 * The group already carries the label for screen readers, so the visible text is hidden from them.
 */
export const DaysFilterGroup = ({ options, currentDays, onClick, label }: Props) => (
  <div className="days-filter-group" role="group" aria-label={label}>
    {label && <span aria-hidden>{label}</span>}
    {options.map((option) => (
      <button
        key={option.days}
        type="button"
        className={`button button-${option.days === currentDays ? 'primary' : 'outline-primary'}`}
        aria-pressed={option.days === currentDays}
        onClick={() => onClick(option.days)}
      >
        {option.label}
      </button>
    ))}
  </div>
);
