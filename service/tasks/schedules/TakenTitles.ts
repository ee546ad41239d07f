import type { Tables } from '../../store/Database';

/** The titles of all tasks by firm. Kept for many runs, so that each reads only the tasks that came since. */
export class TakenTitles {
  private firms = new Map<number, Set<string>>();
  private nextId = 1;

  constructor(private tables: Tables) {}

  /** Takes the first free one of "stem-1", "stem-2" and so on. */
  take(companyId: number, stem: string): string {
    this.readNewTasks();
    const taken = this.of(companyId);
    let count = 1;
    while (taken.has(`${stem}-${count}`)) count += 1;
    taken.add(`${stem}-${count}`);
    return `${stem}-${count}`;
  }

  private of(companyId: number): Set<string> {
    const known = this.firms.get(companyId);
    if (known) return known;
    const titles = new Set<string>();
    this.firms.set(companyId, titles);
    return titles;
  }

  private readNewTasks() {
    const { tasks } = this.tables;
    for (; this.nextId < tasks.idsFrom; this.nextId += 1) {
      const task = tasks.get(this.nextId);
      if (task) this.of(task.companyId).add(task.title);
    }
  }
}
