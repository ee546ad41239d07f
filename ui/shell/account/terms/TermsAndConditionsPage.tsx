/*
 * Renders the terms as one page that can be read without signing in, with links back to the
 * log-in. The list termsSections is walked twice, once for the numbered contents and once for the
 * sections, so both agree in order and wording. A click in the contents scrolls to the heading
 * with the same id.
 */
import type { MouseEvent } from 'react';
import { Link } from 'react-router';
import { asset } from '@/core/files/asset';
import { appRoutes } from '@/core/tables/appRoutes';
import { termsSections } from './termsSections';
import './TermsAndConditionsPage.css';

/**
 * Has to change with the texts, as the terms tell readers that it marks the last revision.
 */
const REVISED = '1 December 2026';

/** Shows the section without changing the address, which holds the route. */
const scrollTo = (event: MouseEvent, id: string) => {
  // The route lives in the hash, so the browser must not follow the link itself.
  event.preventDefault();
  document.getElementById(id)?.scrollIntoView({ behavior: 'smooth' });
};

export const TermsAndConditionsPage = () => (
  <div className="terms-page">
    <header className="terms-page-bar">
      <Link to={appRoutes.Login}>
        <img src={asset('media/svg/logo.svg')} alt="Kestrova" height="26" />
      </Link>
    </header>
    <main className="terms-page-text card">
      <h1>Terms and Conditions</h1>
      <p className="terms-page-date">Last revised on {REVISED}</p>
      <nav aria-label="Contents">
        <ol>
          {termsSections.map(({ id, heading }) => (
            <li key={id}>
              <a href={`#${appRoutes.Terms}`} onClick={(event) => scrollTo(event, id)}>
                {heading}
              </a>
            </li>
          ))}
        </ol>
      </nav>
      {termsSections.map(({ id, heading, text }) => (
        <section key={id}>
          <h2 id={id}>{heading}</h2>
          {text}
        </section>
      ))}
      <Link to={appRoutes.Login}>Back to sign in</Link>
    </main>
  </div>
);
