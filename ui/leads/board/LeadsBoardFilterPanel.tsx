import { ChevronsDown, ChevronsUp, Columns3, List, RefreshCw } from 'lucide-react';
import { useMemo, useState } from 'react';
import { IconBtn } from '@/core/board/IconBtn';
import { ClearFiletrIconButton } from '@/core/controls/buttons/ClearFiletrIconButton';
import { WhatsAppIcon } from '@/core/controls/icons/WhatsAppIcon';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import { asOptions } from '@/core/controls/selects/asOptions';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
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
  statusList: readonly CrmStatus[];
  users: readonly CompanyUser[];
  /** The name "reset" asks for the start values. */
  onFilterChange: (name: string, value: string | number) => void;
  filterCurrentValues: Partial<LeadFilterValues>;
  collapseAll?: boolean;
  expandCollapse: () => void;
  isListView: boolean;
  setListView: (on: boolean) => void;
  onRefresh: () => void;
  /** In the order in which they were ticked. */
  selectedLeadIds: ReadonlySet<number>;
  onClearSelection: () => void;
  /** Receives the leads that got an activity. */
  onActivitiesSaved: (leadIds: readonly number[]) => void;
  /** Receives each lead that was sent a message. */
  onMessageLogged: (leadId: number) => void;
  allTags: readonly LeadTag[];
  selectedTagIds: ReadonlySet<number>;
  onTagToggle: (id: number) => void;
  onTagFilterClear: () => void;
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
  onMessageLogged,
  allTags,
  selectedTagIds,
  onTagToggle,
  onTagFilterClear,
  lastUpdatedDateRange,
  onLastUpdatedDateRangeChange,
}: Props) {
  const [dialog, setDialog] = useState<'activity' | 'whatsApp'>();
  const { groupBy = 'owner', statusId = 0, ownerUserId = 0 } = filterCurrentValues;
  const statuses = useMemo(
    () => [{ value: 0, label: 'All Statuses' }, ...asOptions(statusList)],
    [statusList],
  );
  const owners = useMemo(
    () => [{ value: 0, label: 'All Owners' }, ...ownerOptions(leads, users)],
    [leads, users],
  );
  const ids = [...selectedLeadIds];
  const close = () => setDialog(undefined);

  const clearAll = () => {
    onFilterChange(headerFilters.Reset, '');
    onTagFilterClear();
    onLastUpdatedDateRangeChange(undefined);
  };

  return (
    <div className="leads-panel">
      <DropdownV2
        id="leads-group-by"
        ariaLabel="Group by"
        additionalClass="leads-panel-select"
        data={groupByFilterValues}
        currentValue={groupBy}
        onValueChange={({ value }) => onFilterChange(headerFilters.GroupBy, value)}
      />
      <DropdownV2
        id="leads-status"
        ariaLabel="Status"
        additionalClass="leads-panel-select"
        data={statuses}
        currentValue={statusId}
        onValueChange={({ value }) => onFilterChange(headerFilters.StatusId, value)}
      />
      <DropdownV2
        id="leads-owner"
        ariaLabel="Owner"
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
          placeholder="Last Updated"
          placement="bottomStart"
          onDateChange={(range) => onLastUpdatedDateRangeChange(range ?? undefined)}
        />
      </div>
      <ClearFiletrIconButton title="Reset Filters" onClick={clearAll} />
      {ids.length > 0 && (
        <div className="leads-panel-selection">
          <span className="leads-panel-count">{ids.length} selected</span>
          <button
            type="button"
            className="button button-outline-primary"
            title={`Add activity to ${ids.length} selected lead(s)`}
            onClick={() => setDialog('activity')}
          >
            + Add Activity
          </button>
          <button
            type="button"
            className="button button-outline-primary leads-panel-whatsapp"
            title={`Send WhatsApp to ${ids.length} selected lead(s)`}
            onClick={() => setDialog('whatsApp')}
          >
            <WhatsAppIcon />
            WhatsApp
          </button>
          <button type="button" className="link-button" title="Clear selection" onClick={onClearSelection}>
            Clear
          </button>
        </div>
      )}
      <div className="leads-panel-views">
        <IconBtn title="Refresh Board" onClick={onRefresh}>
          <RefreshCw size={ICON} aria-hidden />
        </IconBtn>
        <IconBtn title={collapseAll ? 'Expand All' : 'Collapse All'} onClick={expandCollapse}>
          {collapseAll ? <ChevronsDown size={ICON} aria-hidden /> : <ChevronsUp size={ICON} aria-hidden />}
        </IconBtn>
        <IconBtn
          title={isListView ? 'Switch to Board View' : 'Switch to List View'}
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
            onClearSelection();
            onActivitiesSaved(ids);
          }}
        />
      )}
      {dialog === 'whatsApp' && (
        <WhatsAppBulkModal
          selectedLeads={leads.filter(({ id }) => selectedLeadIds.has(id))}
          onClose={close}
          onSaveActivity={async (leadId, note) => {
            onMessageLogged(leadId);
            await createActivity({ ...emptyActivity(), leadId, action: 'WhatsApp', note });
          }}
        />
      )}
    </div>
  );
}
