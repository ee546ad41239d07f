/**
 * Gives the text on stored data, its use and privacy, without props or state. termsSections places
 * it under a heading of the second level, so its own headings start at the third. When the
 * application begins to store or use something else, this text has to follow.
 */
export const DataTerms = () => (
  <>
    <h3>What is stored</h3>
    <ul>
      <li>your name, user name, e-mail address, telephone number and profile picture;</li>
      <li>
        the organization’s clients with their contacts, tax numbers and saved portal log-ins, its tasks,
        documents, comments and bills;
      </li>
      <li>time entries, attendance and leave.</li>
    </ul>
    <h3>What it is used for</h3>
    <p>
      The data is used to show, plan and bill the organization’s work, to remind people of due dates, and to
      keep the service safe and working. It is not sold, and not used for advertising.
    </p>
    <h3>Privacy</h3>
    <p>
      Only people whom your organization has given access can see its data. We look into it only to solve a
      problem that was reported to us, or when the law demands it. Your organization decides how long its data
      is kept, and answers requests to see, correct or delete it.
    </p>
  </>
);
