/*
 * Shows a password field with a button that reveals the text. The owner holds the password and
 * receives the input's own change events; the only state here is whether the text is visible.
 * Revealing changes the type of the same input, so the value stays as it is. The same value goes
 * to the strength indicator when that is asked for.
 */
import { useTranslation } from 'react-i18next';
import { Eye, EyeOff } from 'lucide-react';
import { useState, type ChangeEventHandler, type KeyboardEventHandler } from 'react';
import { PasswordStrengthIndicator } from './PasswordStrengthIndicator';
import './PasswordInput.css';

interface Props {
  formChange: ChangeEventHandler<HTMLInputElement>;
  handleKeyDown?: KeyboardEventHandler<HTMLInputElement>;
  value: string;
  placeholder?: string;
  /**
   * Without this, `username` has no effect, as only the indicator uses it.
   */
  showStrengthIndicator?: boolean;
  /** The user name that the password should not hold. */
  username?: string;
  /**
   * A page with two of these needs an id for each, because the default is the same for both.
   */
  id?: string;
  name?: string;
  className?: string;
  /** Hover text of the button that shows the password. */
  revealTitle?: string;
  /** Somebody else's password: the browser offers none of the user's own. */
  isOthers?: boolean;
}

export function PasswordInput({
  formChange,
  handleKeyDown,
  value,
  placeholder = 'Enter Password',
  showStrengthIndicator = false,
  username,
  id = 'password',
  name = 'password',
  className = '',
  revealTitle,
  isOthers = false,
}: Props) {
  const { t } = useTranslation();
  // Starts hidden whenever the field is mounted.
  const [isVisible, setVisible] = useState(false);
  // The picture stands for what a press will do: the crossed-out eye appears while the text can be
  // read.
  const Picture = isVisible ? EyeOff : Eye;
  return (
    <div className={`password-input ${className}`}>
      <div className="password-input-field">
        <input
          type={isVisible ? 'text' : 'password'}
          id={id}
          name={name}
          className="form-control"
          placeholder={placeholder}
          value={value}
          autoComplete={isOthers ? 'new-password' : undefined}
          spellCheck={false}
          autoCapitalize="none"
          onChange={formChange}
          onKeyDown={handleKeyDown}
        />
        <button
          type="button"
          className="password-input-eye"
          title={isVisible ? undefined : revealTitle}
          aria-label={isVisible ? t('spoken.hidePassword') : (revealTitle ?? t('spoken.showPassword'))}
          onClick={() => setVisible(!isVisible)}
        >
          <Picture size={16} strokeWidth={1.5} aria-hidden />
        </button>
      </div>
      {showStrengthIndicator && <PasswordStrengthIndicator password={value} username={username} />}
    </div>
  );
}
