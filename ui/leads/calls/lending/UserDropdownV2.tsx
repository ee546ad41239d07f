/*
 * Turns users into options of id and name for `SelectBase` and hands the chosen option to the
 * caller, which keeps the selection as an id.
 */
import { useCallback, useMemo } from 'react';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { SelectBase } from '@/core/controls/selects/SelectBase';
import type { CompanyUser } from '@/core/types/companyUser';
import type { OptionItem } from '@/core/types/optionItem';

type UserChoice = OptionItem<number>;

interface Props {
  id?: string;
  users: readonly CompanyUser[];
  selectedValue?: number;
  onChange: (choice: UserChoice) => void;
}

/**
 * The no-break space makes the gap, since JSX drops the line breaks between picture and name.
 */
const drawUser = ({ label }: UserChoice) => (
  <>
    <UserHeadShot name={label} className="head-shot-20" />
    {'\u00a0'}
    {label}
  </>
);

/** The people of the firm with their pictures. */
export function UserDropdownV2({ id, users, selectedValue, onChange }: Props) {
  const choices = useMemo(
    () =>
      // Lists for filters begin with "All Users", whose id is 0.
      users.filter((user) => Number(user.id) !== 0).map((user) => ({ value: user.id, label: user.userName })),
    [users],
  );
  // An empty choice (`null`) stops here, so callers can read `value` from the choice without a
  // check.
  const choose = useCallback((choice: UserChoice | null) => choice && onChange(choice), [onChange]);
  return (
    <SelectBase
      inputId={id}
      options={choices}
      value={choices.find(({ value }) => value === selectedValue)}
      onChange={choose}
      placeholder="Select"
      drawOption={drawUser}
    />
  );
}
