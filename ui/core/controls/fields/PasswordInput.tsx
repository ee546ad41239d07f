import { Eye, EyeOff } from 'lucide-react';
import { useState, type ChangeEventHandler, type KeyboardEventHandler } from 'react';
import { PasswordStrengthIndicator } from './PasswordStrengthIndicator';
import './PasswordInput.css';

interface Props {
  formChange: ChangeEventHandler<HTMLInputElement>;
  handleKeyDown?: KeyboardEventHandler<HTMLInputElement>;
  value: string;
  placeholder?: string;
  showStrengthIndicator?: boolean;
  /** The user name that the password should not hold. */
  username?: string;
  id?: string;
  name?: string;
  className?: string;
  /** Hover text of the button that shows the password. */
  revealTitle?: string;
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
}: Props) {
  const [isVisible, setVisible] = useState(false);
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
          spellCheck={false}
          autoCapitalize="none"
          onChange={formChange}
          onKeyDown={handleKeyDown}
        />
        <button
          type="button"
          className="password-input-eye"
          title={isVisible ? undefined : revealTitle}
          aria-label={isVisible ? 'Hide password' : 'Show password'}
          onClick={() => setVisible(!isVisible)}
        >
          <Picture size={16} strokeWidth={1.5} aria-hidden />
        </button>
      </div>
      {showStrengthIndicator && <PasswordStrengthIndicator password={value} username={username} />}
    </div>
  );
}
