/*
 * Labelled checkbox with three states, worked out from how many of its permissions are selected.
 */
import '@/core/controls/fields/CheckBoxV2.css';

interface Props {
  label: string;
  selected: number;
  total: number;
  onToggle: () => void;
}

/** Ticked when all is selected, half when some is. */
export function PermissionBox({ label, selected, total, onToggle }: Props) {
  const isFull = selected === total;
  return (
    <label className="permission-box">
      <input
        ref={(box) => {
          // The half state exists only as a DOM property, not as an HTML attribute, so it is set
          // through the ref. With 2 of 5 selected it is true; with 0 or 5 it is false.
          if (box) box.indeterminate = selected > 0 && !isFull;
        }}
        type="checkbox"
        className="check-box"
        checked={isFull}
        onChange={onToggle}
      />
      {label}
    </label>
  );
}
