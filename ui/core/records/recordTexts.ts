/** What every list and its dialogs say alike. */
export const recordTexts = {
  search: 'Search',
  noMatch: 'Nothing matches the search or the filters.',
  showAll: 'Show all',
  notRefreshed: 'This list could not be refreshed and may be out of date.',
  tryAgain: 'Try again',
  unsaved: 'Unsaved changes',
  unsavedTitle: 'Discard your changes?',
  unsavedText: 'What you have entered is not saved yet.',
  discard: 'Discard',
  keepEditing: 'Keep editing',
} as const;
