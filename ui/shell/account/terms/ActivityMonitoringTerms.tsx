/** Names what the activity tracker records; change both together. */
export const ActivityMonitoringTerms = () => (
  <>
    <p>
      When your organization has switched activity tracking on, the desktop application records when and how
      it is used while you are signed in.
    </p>
    <h3>What is recorded</h3>
    <ul>
      <li>signing in and out, and the start and closing of the application;</li>
      <li>a sign once a minute that the application is open;</li>
      <li>times without any keyboard or mouse use, and the locking and unlocking of the screen;</li>
      <li>the opening and closing of portal windows, with the client and the task they were opened for;</li>
      <li>the start, pause, resumption and stop of the task timer, with the task it was used for;</li>
      <li>
        with these events, the application’s version, the operating system and a number that identifies the
        installation.
      </li>
    </ul>
    <h3>What is never recorded</h3>
    <ul>
      <li>the keys you press or the text you type;</li>
      <li>pictures of your screen, sound or video;</li>
      <li>other applications and files on the computer, and the web sites you visit outside Kestrova;</li>
      <li>anything after you have signed out or closed the application.</li>
    </ul>
    <h3>Why it is recorded</h3>
    <p>
      The records show working time and attendance, help to compare planned and real effort, and let the
      organization bill its clients correctly.
    </p>
    <h3>Who can see it</h3>
    <p>
      You can see your own records. Administrators of your organization, and supervisors it has chosen, can
      see those of their people. Other organizations cannot.
    </p>
    <h3>Your organization’s part</h3>
    <p>
      Your organization decides whether tracking is on. It must inform its people, have a lawful reason, and
      use the records fairly.
    </p>
    <h3>Your rights</h3>
    <p>
      You may ask your organization what has been recorded about you, have mistakes corrected, and object
      where the law gives you that right.
    </p>
    <h3>How long it is kept</h3>
    <p>
      Records are kept as long as your organization needs them for the purposes above, and are deleted when
      its registration ends, unless the law demands longer.
    </p>
  </>
);
