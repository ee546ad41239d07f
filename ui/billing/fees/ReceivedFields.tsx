/*
 * Provides the labelled inputs for the mode, day, amount and description of a payment. None of
 * them keeps a value: the form passes it in and gets each change back, so checking and parsing are
 * the form's work. Each generates its own id to tie label and input together, which lets several
 * stand on one page.
 */
import { useId, useMemo, type ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { formatToDateString } from '@/core/format/dates';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { usePaymentModes } from './paymentModes';

interface ModeProps {
  /**
   * Undefined as long as no mode has been chosen.
   */
  value?: number;
  onChange: (id: number) => void;
}

/** How the money came. */
export function PaymentModeField({ value, onChange }: ModeProps) {
  const { t } = useTranslation();
  const id = useId();
  const modes = usePaymentModes();
  // Rebuilt only when the modes change, so the dropdown otherwise gets the same array on each
  // render.
  const options = useMemo(() => modes.map((mode) => ({ value: mode.id, label: mode.mode })), [modes]);
  return (
    <LabelledField label={t('common.paymentMode')} htmlFor={id}>
      <DropdownV2
        id={id}
        name="paymentModeId"
        data={options}
        currentValue={value}
        onValueChange={(option) => onChange(option.value)}
      />
    </LabelledField>
  );
}

interface DayProps {
  label: string;
  /** The date-time as it is stored. */
  value: string;
  onChange: (value: string) => void;
}

/** A chosen day is stored as its first instant in UTC, and the proposed one as the moment itself. */
export function PaymentDayField({ label, value, onChange }: DayProps) {
  const id = useId();
  // The day 2027-04-01 is passed on as 2027-04-01T00:00:00.000Z. A cleared input gives an empty
  // text, which goes through as it is instead of becoming a time without a day.
  const change = ({ target }: ChangeEvent<HTMLInputElement>) =>
    onChange(target.value && `${target.value}T00:00:00.000Z`);
  return (
    <LabelledField label={label} htmlFor={id}>
      <DateInputV2 id={id} widthClass="100" value={formatToDateString(value)} onChange={change} />
    </LabelledField>
  );
}

interface AmountProps {
  name: string;
  label: string;
  /**
   * Text and not a number, so that an empty field stays distinct from 0 and a half-typed amount is
   * not rewritten.
   */
  value: string;
  onChange: (value: string) => void;
}

/**
 * The minimum of 0 doesn't keep a negative number from being typed: -5 still reaches the form,
 * which has to refuse it. Any number of decimals is accepted too.
 */
export function AmountField({ name, label, value, onChange }: AmountProps) {
  const id = useId();
  return (
    <LabelledField label={label} htmlFor={id}>
      <input
        type="number"
        id={id}
        name={name}
        className="form-control"
        placeholder="0.00"
        min={0}
        step="any"
        autoComplete="off"
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
    </LabelledField>
  );
}

interface DescriptionProps {
  value: string;
  /**
   * Comes from the form, since what is worth describing differs between its uses.
   */
  placeholder: string;
  onChange: (value: string) => void;
}

export function DescriptionField({ value, placeholder, onChange }: DescriptionProps) {
  const { t } = useTranslation();
  const id = useId();
  return (
    <LabelledField label={t('columnDefs.description')} htmlFor={id} className="fee-form-wide">
      <textarea
        id={id}
        name="description"
        className="form-control"
        rows={3}
        placeholder={placeholder}
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
    </LabelledField>
  );
}
