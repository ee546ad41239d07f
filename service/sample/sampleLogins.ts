export interface SampleLogin {
  userName: string;
  fullName: string;
  role: 'Admin' | 'Supervisor' | 'User';
  about: string;
}

/** Who can sign in to the sample firms. The first firm works by rank, the second by roles. */
export const sampleLogins = {
  admin: { userName: 'priya', fullName: 'Priya Raman', role: 'Admin', about: 'administrator' },
  supervisor: { userName: 'arjun', fullName: 'Arjun Menon', role: 'Supervisor', about: 'supervisor' },
  user: { userName: 'meera', fullName: 'Meera Pillai', role: 'User', about: 'regular user' },
  roleAdmin: {
    userName: 'kavitha',
    fullName: 'Kavitha Rao',
    role: 'Admin',
    about: 'administrator of the firm with roles',
  },
  roleUser: { userName: 'rahul', fullName: 'Rahul Shenoy', role: 'User', about: 'role "Article Assistant"' },
} as const satisfies Record<string, SampleLogin>;

/** Change it with KESTROVA_SAMPLE_PASSWORD before the first start. */
export const samplePassword = () => process.env.KESTROVA_SAMPLE_PASSWORD || 'Welcome2025';
