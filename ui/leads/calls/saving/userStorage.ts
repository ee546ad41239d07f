import { getUserId } from '@/core/session/loginStore';

/** What one user has entered for leads and the server doesn't have yet; it outlives the window. */
export function userStorage<T>(name: string) {
  const keyOf = () => `leadCalls.${name}.${getUserId() ?? 0}`;
  return {
    read(): Record<number, T> {
      try {
        const stored: unknown = JSON.parse(localStorage.getItem(keyOf()) ?? '{}');
        return stored && typeof stored === 'object' ? (stored as Record<number, T>) : {};
      } catch {
        return {};
      }
    },
    /** Without a value the lead's entry is dropped. */
    write(leadId: number, value: T | undefined): void {
      const all = this.read();
      if (value === undefined) delete all[leadId];
      else all[leadId] = value;
      try {
        if (Object.keys(all).length > 0) localStorage.setItem(keyOf(), JSON.stringify(all));
        else localStorage.removeItem(keyOf());
      } catch {
        // Without room it lasts as long as the window.
      }
    },
  };
}
