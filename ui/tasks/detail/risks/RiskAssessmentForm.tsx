/*
 * Draws the two fields of a risk, its text and its impact, without keeping any of their values.
 * Both report to the same formChange, which tells them apart by the field's name, so the names
 * must match the keys of the risk data.
 */
import { useId, type ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import type { TaskRiskText } from '@/core/types/taskRiskEntry';
import { riskImpacts } from './riskImpacts';

interface Props {
  /**
   * The fields show exactly these values; the parent has to store each change, or typing has no
   * visible effect.
   */
  riskData: TaskRiskText;
  /** The event's target carries the field's name, "risk" or "impact", and its new text. */
  formChange: (event: ChangeEvent<HTMLTextAreaElement | HTMLSelectElement>) => void;
}

export function RiskAssessmentForm({ riskData, formChange }: Props) {
  const { t } = useTranslation();
  // Makes the element ids unique to this form, so that each label reaches its own field even if
  // two forms are on the page.
  const id = useId();
  return (
    <>
      <FieldRow label={t('risk.risk')} htmlFor={`${id}-risk`}>
        <textarea
          id={`${id}-risk`}
          name="risk"
          className="form-control"
          rows={4}
          placeholder={t('risk.placeHolder')}
          value={riskData.risk}
          onChange={formChange}
        />
      </FieldRow>
      <FieldRow label={t('risk.impact')} htmlFor={`${id}-impact`}>
        <BasicDropdownV2
          id={`${id}-impact`}
          name="impact"
          data={riskImpacts}
          currentValue={riskData.impact}
          onValueChange={formChange}
        />
      </FieldRow>
    </>
  );
}
