// What the other areas may use of the tasks.
export { isInPeriod } from './taskLists';
