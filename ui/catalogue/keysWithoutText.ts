/**
 * Keys that no language holds. Every call passes its English wording as the default text, which then shows
 * in all languages.
 */
export interface KeysWithoutText {
  bulkImportContacts: Texts<'desc' | 'title'>;
  bulkImportCredentials: Texts<'desc' | 'title'>;
  bulkImportSheet: Texts<
    | 'createdSummary'
    | 'download'
    | 'error'
    | 'errorCount'
    | 'failed'
    | 'fill'
    | 'max'
    | 'noFile'
    | 'row'
    | 'skipped'
    | 'success'
    | 'templateError'
    | 'upload'
    | 'validSummary'
    | 'validate'
  >;
  checklist: Texts<'edit'>;
  /**
   * The catalogue has a `clients` namespace too, with texts such as 'clients.gstin'; only the keys
   * without a text stand here, and the same goes for `common` and `tasks`.
   */
  clients: Texts<
    | 'importClients'
    | 'importClientsDesc'
    | 'importContacts'
    | 'importContactsDesc'
    | 'importCredentials'
    | 'importCredentialsDesc'
  >;
  common: Texts<'editFeePayment'>;
  contacts: Texts<'filter' | 'filterPlaceholder' | 'noResults' | 'savedCount'>;
  credentials: Texts<'filter' | 'filterPlaceholder' | 'noResults' | 'savedCount'>;
  featureFlags: Texts<'allGroups' | 'groupCount' | 'noResults' | 'searchPlaceholder' | 'summary'>;
  taskForm: Texts<'fetchCountriesErrorToast' | 'fetchStatesErrorToast'>;
  tasks: Texts<'exportCSV' | 'noCompletedTasksInRange' | 'period'>;
}

/**
 * Gives a list of keys the shape of a namespace: `Texts<'desc' | 'title'>` is an object with the
 * strings `desc` and `title`.
 */
type Texts<Key extends string> = Record<Key, string>;
