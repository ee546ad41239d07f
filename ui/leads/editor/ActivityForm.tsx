/*
 * Draws the inputs for one lead activity and holds no values of its own. What is shown comes from
 * `activityData`, and a change goes back through `setActivity` as a complete new object, which the
 * caller has to keep for the input to show it. The first such call comes at mount, when
 * `asEntered` prepares the activity. A `fault` is shown only at the date field it names.
 */
import { useLayoutEffect, useMemo, type ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import type { FieldFault } from '@/core/controls/fields/useFieldFault';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { Lead, LeadActivity } from '@/core/types/lead';
import { asEntered } from './useActivityDraft';
import './ActivityForm.css';

interface Props {
  /** The caller's working copy; each change hands back a whole new one. */
  activityData: LeadActivity;
  setActivity: (activity: LeadActivity) => void;
  /** Its stage is where an activity without one starts. */
  leadData?: Pick<Lead, 'statusId'>;
  leadStatuses?: readonly CrmStatus[];
  /** The day that keeps the activity from being saved. */
  fault?: FieldFault & { field: 'activityDate' | 'nextActionDate' };
}

/**
 * One shared array keeps the default the same object from render to render. With `= []` in the
 * parameter list, the memo of `statuses` would be worked out again at each render.
 */
const NO_STATUSES: readonly CrmStatus[] = [];

/** What was done with a lead and what comes next; the caller saves it. */
export function ActivityForm({
  activityData,
  setActivity,
  leadData,
  leadStatuses = NO_STATUSES,
  fault,
}: Props) {
  const { t } = useTranslation();
  const statuses = useMemo(
    () => leadStatuses.map(({ id, name }) => ({ value: id, label: name })),
    [leadStatuses],
  );

  // Once for each opening: callers draw the form afresh.
  useLayoutEffect(() => {
    // A layout effect runs before the browser paints, so the prepared values go to the caller
    // ahead of the first picture. With `activityData` among the dependencies it would run again
    // after each change.
    setActivity(asEntered(activityData, leadData));
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);

  // The input's `name` picks the property, so it has to be spelled as in `LeadActivity`: typing
  // "Call" into `nextAction` hands back the activity with `nextAction: 'Call'` and the rest
  // untouched.
  const change = ({ target }: ChangeEvent<HTMLInputElement>) =>
    setActivity({ ...activityData, [target.name]: target.value });

  return (
    <div className="activity-form">
      <LabelledField
        label={t('leadActivity.activityDate')}
        htmlFor="activityDate"
        fault={fault?.field === 'activityDate' ? fault : undefined}
      >
        <DateInputV2
          id="activityDate"
          name="activityDate"
          value={activityData.activityDate}
          onChange={change}
        />
      </LabelledField>
      <LabelledField label={t('leadActivity.status')} htmlFor="leadStatusId">
        <DropdownV2
          id="leadStatusId"
          name="leadStatusId"
          data={statuses}
          currentValue={activityData.leadStatusId}
          onValueChange={({ value }) => setActivity({ ...activityData, leadStatusId: value })}
        />
      </LabelledField>
      <LabelledField label={t('leadActivity.nextAction')} htmlFor="nextAction">
        <InputV2
          id="nextAction"
          name="nextAction"
          placeHolder="Please Enter Next Action"
          value={activityData.nextAction ?? ''}
          onChange={change}
        />
      </LabelledField>
      <LabelledField
        label={t('leadActivity.nextActionDate')}
        htmlFor="nextActionDate"
        fault={fault?.field === 'nextActionDate' ? fault : undefined}
      >
        <DateInputV2
          id="nextActionDate"
          name="nextActionDate"
          value={activityData.nextActionDate}
          onChange={change}
        />
      </LabelledField>
      <LabelledField label={t('leadActivity.notes')} htmlFor="note">
        <InputV2
          id="note"
          name="note"
          placeHolder="Please Enter Notes"
          value={activityData.note ?? ''}
          onChange={change}
        />
      </LabelledField>
    </div>
  );
}
