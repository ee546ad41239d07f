/*
 * Frames LoginForm as the main content of its page.
 */
import { LoginForm } from './LoginForm';
import './LoginPage.css';

export function LoginPage() {
  return (
    <main className="login-page">
      <LoginForm />
    </main>
  );
}
