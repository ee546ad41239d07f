import type { ComponentType, ReactNode } from 'react';
import type { Task } from '@/core/types/task';
import type { NewComment } from '@/tasks/comments/useNewComment';
import type { OpenValues } from '@/tasks/constraints/useEnteredValues';
import { preloadable } from '@/core/controls/display/preloadable';

/** What the task detail gives to its tabs. */
export interface TabInputs {
  task: Task & { id: number };
  /** What is written on the task outlasts a look at another tab. */
  comment: NewComment;
  /** So does what is entered for its constraints. */
  ruleValues: OpenValues;
  /** How often the task was read; a tab whose figures a save beside it can change reads them again. */
  reads: number;
  /** Reads the task again; what is typed in the form stays. */
  fetchTask: () => void;
  /** Takes a deleted sub-task off the task, so that it stays away when the tab is drawn again. */
  onSubTaskDeleted: (id: number) => void;
}

export interface TabContent {
  /** Fetches the tab's code ahead of its first use. */
  preload: () => Promise<void>;
  draw: (inputs: TabInputs) => ReactNode;
}

/** The component of a tab and what it takes of the task. */
export function tabContent<P extends object>(
  load: () => Promise<ComponentType<P>>,
  propsOf: (inputs: TabInputs) => P,
): TabContent {
  const Content = preloadable(load);
  return { preload: Content.preload, draw: (inputs) => <Content {...propsOf(inputs)} /> };
}
