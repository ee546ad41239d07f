import { useState } from 'react';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { formatMinutesToHHMM, parseHHMMtoMinutes } from '@/core/format/durations';

interface Props {
  id?: string;
  minutes: number | null | undefined;
  onChange: (minutes: number | undefined) => void;
  ariaLabel?: string;
}

/** Hours and minutes in one field; it keeps what is typed until that is a time and the field is left. */
export function EstimateInput({ id, minutes, onChange, ariaLabel }: Props) {
  const [typed, setTyped] = useState<string>();
  const isWrong = Boolean(typed?.trim()) && parseHHMMtoMinutes(typed) === undefined;
  return (
    <InputV2
      id={id}
      aria-label={ariaLabel}
      aria-invalid={isWrong || undefined}
      className="form-control onboard-estimate"
      placeHolder="hh:mm"
      value={typed ?? (minutes == null ? '' : formatMinutesToHHMM(minutes))}
      onChange={({ target }) => {
        setTyped(target.value);
        onChange(parseHHMMtoMinutes(target.value));
      }}
      onBlur={() => isWrong || setTyped(undefined)}
    />
  );
}
