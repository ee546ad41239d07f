/*
 * Draws the filter inputs for handing leads over and keeps no filter state of its own: values come
 * from `filters`, and an edit goes up through `set` as a complete new object. Options come from
 * lookups, where the list of states follows the chosen country. `several` and `strikes` are render
 * helpers shared by the multi-selects and the two number boxes.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { asOptions } from '@/core/controls/selects/asOptions';
import { SelectBase } from '@/core/controls/selects/SelectBase';
import { SheetMultiSelect } from '@/core/controls/selects/SheetMultiSelect';
import { lookups, statesOf } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import type { OptionItem } from '@/core/types/optionItem';
import { leadTags } from '@/leads/leadService';
import { callStatusText, type LeadCallStatus } from '@/core/rules/leadCall';
import { ASSIGNABLE_CALL_STATUSES, parseStrikes, type AssignLeadsFilters } from './assignFilters';

interface Props {
  filters: AssignLeadsFilters;
  onChange: (filters: AssignLeadsFilters) => void;
}

/** The value of leads without a stage. */
const NO_LEAD_STATUS = 0;

/** Which leads are handed over. */
export function AssignFilterFields({ filters, onChange }: Props) {
  const { t } = useTranslation();
  const countries = useLookup(lookups.countries).list;
  // Hooks can't be skipped, so this also runs with an undefined country; the field for states is
  // disabled then.
  const states = useLookup(statesOf(filters.countryId)).list;
  const leadStatuses = useLookup(lookups.crmStatuses).list;
  const tags = useLookup(leadTags).list;

  // The added option lands in `leadStatusIds` as an ordinary 0, so choosing it together with stage
  // 4 gives [0, 4].
  const stages = useMemo(
    () => [{ value: NO_LEAD_STATUS, label: t('leadCalls.assign.noLeadStatus') }, ...asOptions(leadStatuses)],
    [t, leadStatuses],
  );
  const callStatuses = useMemo(
    () => ASSIGNABLE_CALL_STATUSES.map((status) => ({ value: status, label: t(callStatusText(status)) })),
    [t],
  );
  // Fields that aren't named keep their value, while one given as undefined overwrites the old
  // value. That is how a cleared country or an emptied strikes box takes its filter away.
  const set = (change: Partial<AssignLeadsFilters>) => onChange({ ...filters, ...change });
  const texts = { placeholder: t('leadCalls.assign.any'), emptyText: t('leadCalls.assign.noOptions') };

  // Picking 5 and then 2 from a list of 2, 3, 5 gives [2, 5], the same as picking them the other
  // way round. A value that isn't among the options drops out at the next change.
  const several = <V extends number>(
    id: string,
    options: readonly OptionItem<V>[],
    values: V[],
    choose: (values: V[]) => void,
    isDisabled = false,
  ) => (
    <SheetMultiSelect<V>
      {...texts}
      look="field"
      inputId={id}
      options={options}
      values={values}
      isDisabled={isDisabled}
      // Chosen ones stand in the order of the list.
      onChange={(chosen) => choose(options.flatMap(({ value }) => (chosen.includes(value) ? [value] : [])))}
    />
  );
  // An unset bound is shown as an empty string, because undefined would make React treat the input
  // as uncontrolled. Typing 2.7 stores 2, and -3 stores 0.
  const strikes = (field: 'minStrikes' | 'maxStrikes', placeholder: string) => (
    <input
      id={`assign-${field}`}
      type="number"
      min={0}
      className="form-control"
      placeholder={placeholder}
      aria-label={`${t('leadCalls.columns.strikes')}: ${placeholder}`}
      value={filters[field] ?? ''}
      onChange={(event) => set({ [field]: parseStrikes(event.target.value) })}
    />
  );

  return (
    <div className="assign-grid">
      <LabelledField label={t('leadCalls.drawer.country')} htmlFor="assign-country">
        <SelectBase
          {...texts}
          inputId="assign-country"
          options={asOptions(countries)}
          value={asOptions(countries).find(({ value }) => value === filters.countryId)}
          isClearable
          onChange={(country) => {
            // States belong to a country, so another country or none empties them, while choosing
            // the same one again keeps them. Both fields go in one call: two calls would each
            // spread the same old `filters`, and the second would undo the first.
            if (country?.value !== filters.countryId) set({ countryId: country?.value, stateIds: [] });
          }}
        />
      </LabelledField>
      <LabelledField label={t('leadCalls.drawer.state')} htmlFor="assign-states">
        {several(
          'assign-states',
          asOptions(states),
          filters.stateIds,
          (stateIds) => set({ stateIds }),
          !filters.countryId,
        )}
      </LabelledField>
      <LabelledField label={t('leadCalls.columns.leadStatus')} htmlFor="assign-stages">
        {several('assign-stages', stages, filters.leadStatusIds, (leadStatusIds) => set({ leadStatusIds }))}
      </LabelledField>
      <LabelledField label={t('leadCalls.columns.category')} htmlFor="assign-tags">
        {several('assign-tags', asOptions(tags), filters.tagIds, (tagIds) => set({ tagIds }))}
      </LabelledField>
      <LabelledField label={t('leadCalls.assign.callStatus')} htmlFor="assign-call-statuses">
        {several<LeadCallStatus>('assign-call-statuses', callStatuses, filters.callStatuses, (chosen) =>
          set({ callStatuses: chosen }),
        )}
      </LabelledField>
      <LabelledField label={t('leadCalls.columns.strikes')} htmlFor="assign-minStrikes">
        <div className="assign-strikes">
          {strikes('minStrikes', t('leadCalls.assign.min'))}–
          {strikes('maxStrikes', t('leadCalls.assign.max'))}
        </div>
      </LabelledField>
    </div>
  );
}
