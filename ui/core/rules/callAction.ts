/** What the server writes into the activities of calls. */
export const actionKeys = {
  'Call: Allocated': 'allocated',
  'Call: Assigned': 'assigned',
  'Call: Not Picked': 'notPicked',
  'Call: Marked Interested': 'markedInterested',
  'Call: Marked Not Interested': 'markedNotInterested',
  'Call: Marked Busy': 'markedBusy',
  'Call: Marked Call Back': 'markedCallBack',
  'Call: Reset To New': 'resetToNew',
  'Call: Details Edited': 'detailsEdited',
  'Call: Category Edited': 'categoryEdited',
  'Call: Note': 'note',
  'Call: Activity': 'activity',
  'Call: Lead Status Changed': 'leadStatusChanged',
  'Call: Temporarily Assigned': 'temporarilyAssigned',
  'Call: Temporary Assignment Removed': 'temporaryAssignmentRemoved',
} as const;

/**
 * Follows the map by itself: a new entry there widens this type. The values are the short names,
 * so 'Call: Not Picked' is a `CallAction` and 'notPicked' is not. A text from the server needs
 * checking against the keys first.
 */
export type CallAction = keyof typeof actionKeys;
