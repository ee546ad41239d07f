import type { CompanyUser } from '@/core/types/companyUser';

type People = readonly CompanyUser[];
const joined = new WeakMap<People, { reviewers: People; people: People }>();

/** The users, then the reviewers who are not among them; the same list for the same two lists. */
export function joinPeople(users: People, reviewers: People): People {
  const known = joined.get(users);
  if (known?.reviewers === reviewers) return known.people;
  const ids = new Set(users.map(({ id }) => id));
  const people = [...users, ...reviewers.filter(({ id }) => !ids.has(id))];
  joined.set(users, { reviewers, people });
  return people;
}

/** Those whose names stand in tasks: nobody until the users are read, so that the tasks' own names serve. */
export const peopleOnTasks = (users: People, reviewers: People): People =>
  users.length === 0 ? users : joinPeople(users, reviewers);
