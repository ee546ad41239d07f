/*
 * Frames RegisterForm with the styles of the log-in page.
 */
import { RegisterForm } from './RegisterForm';
import './LoginPage.css';

export function RegisterPage() {
  return (
    <main className="login-page">
      <RegisterForm />
    </main>
  );
}
