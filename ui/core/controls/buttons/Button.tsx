import { ButtonV2, type ButtonV2Props } from './ButtonV2';

export type ButtonProps = Omit<ButtonV2Props, 'widthClass'>;

/** The text button, as wide as what it holds. */
export const Button = (props: ButtonProps) => <ButtonV2 {...props} widthClass="" />;
