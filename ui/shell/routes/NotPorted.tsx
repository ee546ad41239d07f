import { useEffect } from 'react';
import { useGlobalContext } from '@/core/state/GlobalContext';
import './NotPorted.css';

export function NotPorted() {
  const { clearBreadCrumb } = useGlobalContext();
  // Nothing here names itself, and the former page's name would be wrong.
  useEffect(() => clearBreadCrumb?.(), [clearBreadCrumb]);
  return (
    <section className="not-ported card">
      <h1>Coming soon</h1>
      <p>This screen has not been ported to the desktop app yet.</p>
    </section>
  );
}
