/*
 * Shows one total of minutes as two boxes and reports a new total after each change. It holds no
 * state: the typed part goes with the present total through estimateChange, and the result returns
 * as the minutes prop.
 */
import { InputV2 } from '@/core/controls/fields/InputV2';
import { estimateChange, splitEstimate } from './scheduleFields';

interface Props {
  id: string;
  label: string;
  minutes: number | undefined;
  onChange: (minutes: number | undefined) => void;
}

export function EstimateField({ id, label, minutes, onChange }: Props) {
  const parts = splitEstimate(minutes);
  // Only the hours box gets the id, since an id may stand once in a page; an outer label therefore
  // points to the hours. Screen readers tell the boxes apart by the label with HH or MM added.
  const box = (part: 'hours' | 'minutes', placeHolder: string) => (
    <InputV2
      id={part === 'hours' ? id : undefined}
      inputMode="numeric"
      placeHolder={placeHolder}
      aria-label={`${label} ${placeHolder}`}
      value={parts?.[part] ?? ''}
      onChange={({ target }) => onChange(estimateChange(minutes, part, target.value))}
    />
  );
  return (
    <div className="scheduler-form-estimate">
      {box('hours', 'HH')}:{box('minutes', 'MM')}
    </div>
  );
}
