/*
 * Rates the password afresh on each render and draws the result as a word and a bar, with a
 * warning when the user name is in it.
 */
import { holdsUserName, passwordStrength, STRENGTH_CHECKS } from './passwordStrength';
import './PasswordStrengthIndicator.css';

interface Props {
  password: string;
  username?: string;
}

/** Advises on a new password; no form refuses one for its strength. */
export function PasswordStrengthIndicator({ password, username }: Props) {
  // An empty field gets no rating at all, not the lowest one.
  if (!password) return null;
  // The bar's width is the score's share of `STRENGTH_CHECKS`, so a score equal to that number
  // fills it.
  const { score, label, color } = passwordStrength(password, username);
  return (
    <div className="password-strength" aria-live="polite">
      <div className="password-strength-line">
        <span>Password strength:</span>
        <strong>{label}</strong>
      </div>
      <div className="password-strength-track">
        <div
          className="password-strength-fill"
          style={{ width: `${(score / STRENGTH_CHECKS) * 100}%`, background: color }}
        />
      </div>
      {holdsUserName(password, username) && (
        <p className="password-strength-warning">Password should not contain username</p>
      )}
    </div>
  );
}
