import { PasswordChangeForm } from './PasswordChangeForm';

export const ChangePasswordPage = () => <PasswordChangeForm />;
