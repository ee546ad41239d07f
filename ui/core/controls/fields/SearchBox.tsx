import { Search } from 'lucide-react';
import './SearchBox.css';

interface Props {
  /** Also stands in the empty box, unless there is a hint. */
  label: string;
  hint?: string;
  value: string;
  onChange: (text: string) => void;
}

/** The search above a list. */
export const SearchBox = ({ label, hint, value, onChange }: Props) => (
  <span className="search-box">
    <Search size={15} strokeWidth={1.75} aria-hidden />
    <input
      type="search"
      className="form-control"
      placeholder={hint ?? label}
      aria-label={label}
      value={value}
      onChange={({ target }) => onChange(target.value)}
    />
  </span>
);
