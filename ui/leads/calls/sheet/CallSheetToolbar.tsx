/*
 * Lays out the controls above a call sheet on the shared `SheetToolbar`: day, search, grouping,
 * the request for more leads and the save indicator. It keeps no state of its own; values come in
 * as props and every change goes back through a callback. `showRequest` decides on both the
 * request box and the link to the calling mode, so a sheet has either both or neither.
 */
import { Phone } from 'lucide-react';
import { memo, type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { Link } from 'react-router';
import { AccessButton } from '@/core/access/accessButtons';
import { Button } from '@/core/controls/buttons/Button';
import { SheetToolbar } from '@/core/sheet/frame/SheetToolbar';
import { appRoutes } from '@/core/tables/appRoutes';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { SaveIndicator } from '../saving/SaveIndicator';
import type { SaveStatus } from '../saving/saveStatus';
import { SheetDay } from '../SheetDay';
import { callGroupModes, type CallGroupMode } from './groupCallRows';

interface Props {
  day: string;
  onDayChange: (day: string) => void;
  canChangeDay: boolean;
  search: string;
  onSearchChange: (text: string) => void;
  onPhoneLookup: () => void;
  isLookingUp: boolean;
  groupMode: CallGroupMode;
  onGroupModeChange: (mode: CallGroupMode) => void;
  onClear: () => void;
  hasFilters: boolean;
  filteredCount: number;
  totalCount: number;
  showRequest: boolean;
  /** 0 while the box is empty. */
  requestCount: number;
  onRequestCountChange: (count: number) => void;
  onRequestLeads: () => void;
  isAllocating: boolean;
  saveStatus: SaveStatus;
}

/**
 * Kept outside the component so that the button gets the same array on every render.
 */
const CREATE_PERMISSION = [permissions.create];

/**
 * Wraps an action as a key handler for Enter. While an input method is composing text, Enter only
 * confirms the composition, so it must not start the action with half-typed text.
 */
const onEnter = (action: () => void) => (event: KeyboardEvent) => {
  if (event.key === 'Enter' && !event.nativeEvent.isComposing) action();
};

export const CallSheetToolbar = memo(function CallSheetToolbar(props: Props) {
  const { t } = useTranslation();
  const { isLookingUp, isAllocating, showRequest, requestCount } = props;
  // `onClear` is handed over only while something is filtered. The search box and the all-leads
  // button run the same phone lookup: typing in the box only changes the search, and Enter or the
  // button starts the lookup. In the request box 0 is drawn as an empty field, and an emptied
  // field comes back as 0 because `Number('')` is 0; without the `|| ''` a user who clears the box
  // would be left with a 0 in it.
  return (
    <SheetToolbar
      idPrefix="calls"
      start={<SheetDay day={props.day} onChange={props.onDayChange} disabled={!props.canChangeDay} />}
      search={props.search}
      onSearchChange={props.onSearchChange}
      onSearchKeyDown={onEnter(props.onPhoneLookup)}
      searchPlaceholder={t('leadCalls.search.placeholder')}
      count={t('taskSheet.showingCount', { filtered: props.filteredCount, total: props.totalCount })}
      onClear={props.hasFilters ? props.onClear : undefined}
      groupModes={callGroupModes.map((mode) => ({ value: mode, label: t(`leadCalls.group.${mode}`) }))}
      groupMode={props.groupMode}
      onGroupModeChange={props.onGroupModeChange}
      end={
        showRequest && (
          <span className="call-request">
            <label htmlFor="calls-request-count">{t('leadCalls.request.count')}</label>
            <input
              id="calls-request-count"
              type="number"
              title={t('leadCalls.request.count')}
              min={1}
              max={100}
              className="form-control"
              value={requestCount || ''}
              onChange={(event) => props.onRequestCountChange(Number(event.target.value))}
              onKeyDown={onEnter(props.onRequestLeads)}
            />
            <AccessButton
              featureCode={features.LeadCalls}
              permission={CREATE_PERMISSION}
              type="outline-primary"
              label={t(isAllocating ? 'leadCalls.request.requesting' : 'leadCalls.request.button')}
              disabled={isAllocating}
              onClick={props.onRequestLeads}
            />
          </span>
        )
      }
    >
      <Button
        type="outline-primary"
        label={t(isLookingUp ? 'leadCalls.search.searching' : 'leadCalls.search.allLeads')}
        title={t('leadCalls.search.allLeadsTitle')}
        disabled={isLookingUp}
        onClick={props.onPhoneLookup}
      />
      {showRequest && (
        <Link to={appRoutes.CallingMode} className="button button-primary call-enter">
          <Phone size={14} aria-hidden />
          {t('leadCalls.calling.enter')}
        </Link>
      )}
      <SaveIndicator status={props.saveStatus} />
    </SheetToolbar>
  );
});
