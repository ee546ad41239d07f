const CHECKS = [/.{8}/s, /[A-Z]/, /[a-z]/, /[0-9]/, /[!@#$%^&*(),.?":{}|<>]/];

export const STRENGTH_CHECKS = CHECKS.length + 1;

export const holdsUserName = (password: string, username: string | undefined): boolean =>
  Boolean(username) && password.toLowerCase().includes((username ?? '').toLowerCase());

/** What every new password needs. */
const isAcceptable = (password: string, username?: string) =>
  /^.{8,15}$/s.test(password) &&
  /[A-Z]/.test(password) &&
  /[0-9]/.test(password) &&
  !holdsUserName(password, username);

/** One point for each check that the password passes; one that will be refused is weak, whatever else it holds. */
export function passwordStrength(password: string, username?: string) {
  const passed = CHECKS.filter((check) => check.test(password)).length;
  const points = passed + (holdsUserName(password, username) ? 0 : 1);
  const score = isAcceptable(password, username) ? points : Math.min(points, 2);
  if (score <= 2) return { score, label: 'Weak', color: '#ff4757' };
  if (score <= 4) return { score, label: 'Medium', color: '#ffa502' };
  return { score, label: 'Strong', color: '#2ed573' };
}
