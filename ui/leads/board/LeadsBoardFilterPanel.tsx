/*
 * Draws the controls that group, filter and lay out the leads, and the buttons that act on the
 * ticked ones. A choice leaves through a callback and comes back as a prop, so the only state kept
 * here is which of the two dialogs is open. The activity dialog works on the ticked ids. The
 * WhatsApp modal gets whole leads and hands each message back, to be stored here through
 * `createActivity`.
 */
import { ChevronsDown, ChevronsUp, Columns3, List, RefreshCw } from 'lucide-react';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { IconBtn } from '@/core/board/IconBtn';
import { ClearFiletrIconButton } from '@/core/controls/buttons/ClearFiletrIconButton';
import { WhatsAppIcon } from '@/core/controls/icons/WhatsAppIcon';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import { asOptions } from '@/core/controls/selects/asOptions';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { CompanyUser } from '@/core/types/companyUser';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { DateRange } from '@/core/types/dateRange';
import type { Lead, LeadTag } from '@/core/types/lead';
import { emptyActivity } from '../editor/emptyActivity';
import { createActivity } from '../leadService';
import { TagFilterDropdown } from '../tags/TagFilterDropdown';
import { BulkActivityDialog } from './BulkActivityDialog';
import { groupByFilterValues, headerFilters, type LeadFilterValues } from './leadFilters';
import { ownerOptions } from './ownerOptions';
import { WhatsAppBulkModal } from './WhatsAppBulkModal';
import './LeadsBoardFilterPanel.css';

interface Props {
  /** All leads, before any filter. */
  leads: readonly Lead[];
  /**
   * Fills the status dropdown and goes on to the activity dialog.
   */
  statusList: readonly CrmStatus[];
  users: readonly CompanyUser[];
  /** The name "reset" asks for the start values. */
  onFilterChange: (name: string, value: string | number) => void;
  /**
   * May be partial: a value left out falls back to grouping by owner, or to 0 for all statuses or
   * owners.
   */
  filterCurrentValues: Partial<LeadFilterValues>;
  /**
   * Decides only the icon and title of the toggle here: true offers to expand, false or absent
   * offers to collapse.
   */
  collapseAll?: boolean;
  expandCollapse: () => void;
  isListView: boolean;
  setListView: (on: boolean) => void;
  onRefresh: () => void;
  /** In the order in which they were ticked. */
  selectedLeadIds: ReadonlySet<number>;
  /**
   * Runs from the clear button of the selection and again after the activity dialog has saved.
   */
  onClearSelection: () => void;
  /**
   * Called right after the selection has been cleared, so the owner must not count on the ticked
   * ids still being there.
   */
  onActivitiesSaved: () => void;
  findDeleted: () => Promise<boolean>;
  /**
   * Undefined is handed on to the tag dropdown as it is, not turned into an empty list.
   */
  allTags: readonly LeadTag[] | undefined;
  selectedTagIds: ReadonlySet<number>;
  onTagToggle: (id: number) => void;
  onTagFilterClear: () => void;
  /**
   * Undefined means that no period is chosen.
   */
  lastUpdatedDateRange?: DateRange;
  onLastUpdatedDateRangeChange: (range: DateRange | undefined) => void;
}

const ICON = 17;

/** The bar above the board. The board owns every value; the panel reports what is chosen. */
export function LeadsBoardFilterPanel({
  leads,
  statusList,
  users,
  onFilterChange,
  filterCurrentValues,
  collapseAll = false,
  expandCollapse,
  isListView,
  setListView,
  onRefresh,
  selectedLeadIds,
  onClearSelection,
  onActivitiesSaved,
  findDeleted,
  allTags,
  selectedTagIds,
  onTagToggle,
  onTagFilterClear,
  lastUpdatedDateRange,
  onLastUpdatedDateRangeChange,
}: Props) {
  const { t } = useTranslation();
  // Undefined while neither dialog is open; one value for both means that they can't be open
  // together.
  const [dialog, setDialog] = useState<'activity' | 'whatsApp'>();
  // The defaults step in only for undefined. A 0 that is passed stays 0 and matches the first
  // option of the lists below.
  const { groupBy = 'owner', statusId = 0, ownerUserId = 0 } = filterCurrentValues;
  // The added option has the value 0, the same as the default of `statusId`, so an untouched
  // filter shows as all statuses. `t` is a dependency because the label has to follow the
  // language.
  const statuses = useMemo(
    () => [{ value: 0, label: t('scheduler.allStatuses') }, ...asOptions(statusList)],
    [statusList, t],
  );
  // Built from the unfiltered leads, so choosing one owner doesn't take the others out of the
  // dropdown.
  const owners = useMemo(
    () => [{ value: 0, label: t('leadActivityReport.allOwners') }, ...ownerOptions(leads, users)],
    [leads, users, t],
  );
  // A set gives its members in the order they were added: ticking 7 and then 3 gives [7, 3]. The
  // WhatsApp modal instead gets its leads in the order of `leads`, here perhaps 3 before 7.
  const ids = [...selectedLeadIds];
  const close = () => setDialog(undefined);

  // Tags and period have callbacks of their own and aren't part of `filterCurrentValues`, so the
  // reset has to go out three times. The ticked leads are left as they are.
  const clearAll = () => {
    onFilterChange(headerFilters.Reset, '');
    onTagFilterClear();
    onLastUpdatedDateRangeChange(undefined);
  };

  // The dialogs are drawn outside the block that needs a selection. They hang on `dialog` alone
  // and stay mounted when the last tick goes.
  return (
    <div className="leads-panel">
      <DropdownV2
        id="leads-group-by"
        ariaLabel={t('taskSheet.groupBy')}
        additionalClass="leads-panel-select"
        data={groupByFilterValues}
        currentValue={groupBy}
        onValueChange={({ value }) => onFilterChange(headerFilters.GroupBy, value)}
      />
      <DropdownV2
        id="leads-status"
        ariaLabel={t('columnDefs.status')}
        additionalClass="leads-panel-select"
        data={statuses}
        currentValue={statusId}
        onValueChange={({ value }) => onFilterChange(headerFilters.StatusId, value)}
      />
      <DropdownV2
        id="leads-owner"
        ariaLabel={t('columnDefs.owner')}
        additionalClass="leads-panel-select"
        data={owners}
        currentValue={ownerUserId}
        onValueChange={({ value }) => onFilterChange(headerFilters.OwnerUserId, value)}
      />
      <TagFilterDropdown
        allTags={allTags}
        selectedTagIds={selectedTagIds}
        onChange={onTagToggle}
        onClear={onTagFilterClear}
      />
      <div className="leads-panel-period">
        <DatePeriodSelector
          dateRange={lastUpdatedDateRange}
          placeholder={t('buttons.lastUpdated')}
          placement="bottomStart"
          onDateChange={(range) => onLastUpdatedDateRangeChange(range ?? undefined)}
        />
      </div>
      <ClearFiletrIconButton title={t('buttons.resetFilters')} onClick={clearAll} />
      {ids.length > 0 && (
        <div className="leads-panel-selection">
          <span className="leads-panel-count">{t('buttons.selected', { number: ids.length })}</span>
          <button
            type="button"
            className="button button-outline-primary"
            title={t('buttons.activityForSelected', { number: ids.length })}
            onClick={() => setDialog('activity')}
          >
            + {t('buttons.addActivity')}
          </button>
          <button
            type="button"
            className="button button-outline-primary leads-panel-whatsapp"
            title={t('buttons.whatsAppToSelected', { number: ids.length })}
            onClick={() => setDialog('whatsApp')}
          >
            <WhatsAppIcon />
            WhatsApp
          </button>
          <button
            type="button"
            className="link-button"
            title={t('taskSheet.clearSelection')}
            onClick={onClearSelection}
          >
            {t('taskSheet.clearFilter')}
          </button>
        </div>
      )}
      <div className="leads-panel-views">
        <IconBtn title={t('buttons.refreshBoard')} onClick={onRefresh}>
          <RefreshCw size={ICON} aria-hidden />
        </IconBtn>
        <IconBtn
          title={collapseAll ? t('buttons.expandAll') : t('buttons.collapseAll')}
          onClick={expandCollapse}
        >
          {collapseAll ? <ChevronsDown size={ICON} aria-hidden /> : <ChevronsUp size={ICON} aria-hidden />}
        </IconBtn>
        <IconBtn
          title={isListView ? t('buttons.boardView') : t('buttons.listView')}
          onClick={() => setListView(!isListView)}
        >
          {isListView ? <Columns3 size={ICON} aria-hidden /> : <List size={ICON} aria-hidden />}
        </IconBtn>
      </div>
      {dialog === 'activity' && (
        <BulkActivityDialog
          leadIds={ids}
          statusList={statusList}
          onClose={close}
          onSaved={() => {
            // This empties `ids` while the dialog may still be open; the dialog goes away only
            // when `onClose` resets `dialog`.
            onClearSelection();
            onActivitiesSaved();
          }}
          findDeleted={findDeleted}
        />
      )}
      {dialog === 'whatsApp' && (
        <WhatsAppBulkModal
          selectedLeads={leads.filter(({ id }) => selectedLeadIds.has(id))}
          onClose={close}
          onSaveActivity={async (leadId, note, requestId) => {
            // The spread comes first so that the lead, the action and the note replace the empty
            // defaults. `emptyActivity()` is called anew for each message, and the note is the
            // text with the name already filled in.
            const activity = { ...emptyActivity(), leadId, action: 'WhatsApp', note };
            // The modal supplies `requestId` and it is passed on unchanged. If the call gives no
            // response, `body` is undefined and the fallback text can be shown. An unsuccessful
            // answer is reported here and not thrown, so the modal sees its callback end normally.
            const body = (await createActivity(activity, requestId))?.data;
            if (!succeeded(body))
              showErrorMessages(body?.errorMessage, 'Failed to save activity. Please try again.');
          }}
        />
      )}
    </div>
  );
}
