import type { ApiEnvelope } from '../http/apiEnvelope';
import type { HttpReply } from '../http/httpHelper';
import type { TaskTag, TaskTagText } from '../types/taskTag';

type Change = HttpReply<ApiEnvelope | undefined>;

/** How the tags of one kind of record are kept; tasks and leads have their own. */
export interface TagCalls {
  getAll: () => HttpReply<TaskTag[]>;
  create: (tag: TaskTagText, requestId: string) => HttpReply<ApiEnvelope<TaskTag>>;
  update: (tagId: number, tag: TaskTagText) => Change;
  destroy: (tagId: number) => Change;
  assign: (ownerId: number, tagId: number) => Change;
  unassign: (ownerId: number, tagId: number) => Change;
  /** The list from which other screens offer them. */
  offered: { key: string };
  /** The records in the question before a tag is deleted. */
  owners: string;
  /** Whether it is also said that the tags could not be read, or why a new one was refused. */
  tellsMore?: boolean;
}
