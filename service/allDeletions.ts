/*
 * Merges the deletion entries of five areas into one object; if two areas share a key, the one
 * spread later wins.
 */
import { adminDeletions } from './admin/deletions';
import { billingDeletions } from './billing/deletions';
import { leadsDeletions } from './leads/deletions';
import { shellDeletions } from './shell/deletions';
import { tasksDeletions } from './tasks/deletions';
import type { Deletables } from './deletions/Deletion';

export const allDeletions: Deletables = {
  ...tasksDeletions,
  ...billingDeletions,
  ...leadsDeletions,
  ...adminDeletions,
  ...shellDeletions,
};
