import { useId, useMemo, type ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { asOptions } from '@/core/controls/selects/asOptions';
import { Dropdown } from '@/core/controls/selects/Dropdown';
import { FaultText } from '@/core/controls/fields/FaultText';
import { useFieldFault } from '@/core/controls/fields/useFieldFault';
import type { RefusedField } from '@/core/records/refusedField';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { Project } from '@/core/types/project';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { TextField } from '@/core/controls/fields/TextField';
import { changeProject, type ProjectRecord } from './projectEstimate';
import './ProjectForm.css';

interface Props {
  project: ProjectRecord;
  setProject: (project: ProjectRecord) => void;
  /** The field for which the server has refused the project. */
  fault?: RefusedField;
}

const typedHalf = (half: Project['defaultEstimateHours']) => (Number(half) === 0 ? '' : (half ?? ''));

export function ProjectForm({ project, setProject, fault }: Props) {
  const { t } = useTranslation();
  const id = useId();
  const hasCategories = isFeatureFlagOn(featureFlags.CategoryInProject);
  const { list: categories } = useLookup(hasCategories ? lookups.projectCategories : undefined);

  const why = useMemo(() => (fault?.field === 'name' ? { why: fault.text } : undefined), [fault]);
  useFieldFault(why, `${id}-name`, `${id}-name-fault`);

  const change = ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement>) =>
    setProject(changeProject(project, { [target.name]: target.value }));

  return (
    <div className="project-form">
      <TextField
        id={`${id}-name`}
        label={t('projectForm.projectName')}
        name="name"
        value={project.name ?? ''}
        onChange={change}
      >
        <FaultText id={`${id}-name-fault`} fault={why} />
      </TextField>
      <FieldRow label={t('projectForm.description')} htmlFor={`${id}-description`}>
        <textarea
          id={`${id}-description`}
          name="description"
          className="form-control"
          rows={4}
          placeholder={t('projectForm.projectDescription')}
          value={project.description ?? ''}
          onChange={change}
        />
      </FieldRow>
      {hasCategories && (
        <FieldRow label={t('projectForm.category')} htmlFor={`${id}-category`}>
          <Dropdown
            id={`${id}-category`}
            name="categoryId"
            data={asOptions(categories)}
            currentValue={project.categoryId}
            onValueChange={change}
          />
        </FieldRow>
      )}
      <FieldRow label={t('projectForm.defaultEstimate')} htmlFor={`${id}-hours`}>
        <div className="project-form-estimate">
          <InputV2
            id={`${id}-hours`}
            name="defaultEstimateHours"
            placeHolder="HH"
            inputMode="numeric"
            value={typedHalf(project.defaultEstimateHours)}
            onChange={change}
          />
          :
          <InputV2
            name="defaultEstimateMinutes"
            placeHolder="MM"
            inputMode="numeric"
            aria-label={`${t('projectForm.defaultEstimate')} MM`}
            value={typedHalf(project.defaultEstimateMinutes)}
            onChange={change}
          />
        </div>
      </FieldRow>
    </div>
  );
}
