import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce } from '../http/createOnce';
import type { HttpReply } from '../http/httpHelper';
import type { TaskTag, TaskTagText } from '../types/taskTag';

/** Adds a tag to those at the address. */
export const createTagOnce = (
  address: string,
  { name, colorCode }: TaskTagText,
): HttpReply<ApiEnvelope<TaskTag>> => createOnce(address, { name, colorCode });
