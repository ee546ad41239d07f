/*
 * Holds the terms as an ordered list of sections, each with an id, a heading and a ready-made
 * body. TermsAndConditionsPage takes both its contents and its text from this list, so adding,
 * moving or renaming an entry here changes both at once. Short bodies are written in place, while
 * those on data and activity monitoring come from components of their own. The texts are fixed
 * English and do not pass through the translations.
 */
import type { ReactNode } from 'react';
import { ActivityMonitoringTerms } from './ActivityMonitoringTerms';
import { DataTerms } from './DataTerms';

/**
 * One entry yields a line in the contents and a section on the page. The id also serves as React
 * key and as the id of the heading element, so it must be unique; with a duplicate, the link would
 * scroll to the first match.
 */
interface TermsSection {
  /** Anchor of the section. */
  id: string;
  /**
   * Appears both as the link in the contents and as the section's title, so it should make sense
   * in either place.
   */
  heading: string;
  /**
   * Placed below a second-level heading, so headings inside it start at the third level. The
   * element is built once, when the module loads, and therefore cannot depend on the user or on
   * state.
   */
  text: ReactNode;
}

/**
 * Serves as both the target of the mail link and its visible text, which keeps the two the same.
 */
const CONTACT = 'support@kestrova.example';

/**
 * The order here is the order on the page and sets the numbers in the contents, so an entry put in
 * the middle renumbers those after it. Some texts lean on things elsewhere: the section on changes
 * points to the date at the top of the page, and the section on accounts says that the first user
 * registers the organization, as the register form does. Change them together.
 */
export const termsSections: TermsSection[] = [
  {
    id: 'introduction',
    heading: 'Introduction',
    text: (
      <>
        <p>
          Kestrova is a work-management service for tax and accounting firms. These terms are an agreement
          between the operator of Kestrova (“we”), the firm that registers with the service (the
          “organization”) and every person who signs in for it (“you”).
        </p>
        <p>
          They govern the use of the desktop application, of the service in a web browser and of the data that
          is kept in either. By signing in you accept them.
        </p>
      </>
    ),
  },
  {
    id: 'eligibility',
    heading: 'Eligibility',
    text: (
      <p>
        You may use Kestrova when you are at least 18 years old and work for, or on behalf of, an organization
        that is registered with the service. Whoever registers an organization confirms that they may act for
        it.
      </p>
    ),
  },
  {
    id: 'account',
    heading: 'Account Registration',
    text: (
      <>
        <p>
          An organization is registered by its first user, who then adds the others. Each account belongs to
          one person.
        </p>
        <ul>
          <li>Give correct details, and keep them up to date.</li>
          <li>Keep your password to yourself. What is done with your account counts as done by you.</li>
          <li>Tell your organization at once when you believe that someone else has used your account.</li>
        </ul>
      </>
    ),
  },
  { id: 'data', heading: 'Data Collection and Use', text: <DataTerms /> },
  {
    id: 'activity-monitoring',
    heading: 'Activity Monitoring',
    text: <ActivityMonitoringTerms />,
  },
  {
    id: 'responsibilities',
    heading: 'User Responsibilities',
    text: (
      <>
        <p>While you use Kestrova, you agree:</p>
        <ul>
          <li>to enter only what you are allowed to record about clients and colleagues;</li>
          <li>
            to use saved portal log-ins for the work of the client they belong to, and for nothing else;
          </li>
          <li>not to reach for data of other organizations, or to disturb or overload the service;</li>
          <li>to follow the laws and professional rules that apply to your work.</li>
        </ul>
      </>
    ),
  },
  {
    id: 'ip',
    heading: 'Intellectual Property',
    text: (
      <p>
        The application, its design and its texts belong to us or to those who license them to us. You receive
        the right to use them for your organization’s work while its registration lasts. What your
        organization enters stays its own; we use it only to run the service.
      </p>
    ),
  },
  {
    id: 'termination',
    heading: 'Termination',
    text: (
      <p>
        Your organization can close your account, or its own registration, at any time. We may suspend an
        account that breaks these terms or endangers the service, and tell the organization why. After a
        registration has ended, the organization can ask for a copy of its data before it is deleted.
      </p>
    ),
  },
  {
    id: 'liability',
    heading: 'Limitation of Liability',
    text: (
      <p>
        Kestrova helps you to organize work; it gives no tax or legal advice, and you remain responsible for
        returns, payments and due dates. As far as the law permits, we are not liable for indirect losses, or
        for interruptions of government portals and other services that we do not run.
      </p>
    ),
  },
  {
    id: 'law',
    heading: 'Governing Law and Jurisdiction',
    text: (
      <p>
        These terms are governed by the laws of India. The courts at the operator’s registered office have
        jurisdiction over disputes that cannot be settled between the parties.
      </p>
    ),
  },
  {
    id: 'changes',
    heading: 'Changes to the Terms',
    text: (
      <p>
        We may change these terms when the service or the law changes. The date at the top of this page tells
        when they were last revised. Important changes are announced in the application before they take
        effect; by using the service afterwards you accept them.
      </p>
    ),
  },
  {
    id: 'contact',
    heading: 'Contact',
    text: (
      <p>
        Questions about these terms or about your data reach us at <a href={`mailto:${CONTACT}`}>{CONTACT}</a>
        .
      </p>
    ),
  },
];
