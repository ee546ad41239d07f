import './NotPorted.css';

export function NotPorted() {
  return (
    <section className="not-ported card">
      <h1>Coming soon</h1>
      <p>This screen has not been ported to the desktop app yet.</p>
    </section>
  );
}
