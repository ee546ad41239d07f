import { BasicDropdownV2, type BasicDropdownV2Props } from './BasicDropdownV2';

interface Props extends Omit<BasicDropdownV2Props, 'className'> {
  additionalClass?: string;
}

/** The plain select of the settings and of the rules. */
export function Dropdown({ id, name, additionalClass = '', ...select }: Props) {
  return (
    <BasicDropdownV2
      {...select}
      id={id || 'dd'}
      name={name || 'dd'}
      className={`form-element ${additionalClass}`}
    />
  );
}
