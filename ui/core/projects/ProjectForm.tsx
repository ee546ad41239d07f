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
import { HoursMinutes } from '@/core/controls/fields/HoursMinutes';
import { TextField } from '@/core/controls/fields/TextField';
import type { ProjectRecord } from './projectEstimate';
import './ProjectForm.css';

interface Props {
  project: ProjectRecord;
  setProject: (project: ProjectRecord) => void;
  /** The field for which the server has refused the project. */
  fault?: RefusedField;
}

export function ProjectForm({ project, setProject, fault }: Props) {
  const { t } = useTranslation();
  const id = useId();
  const hasCategories = isFeatureFlagOn(featureFlags.CategoryInProject);
  const { list: categories } = useLookup(hasCategories ? lookups.projectCategories : undefined);

  const why = useMemo(() => (fault?.field === 'name' ? { why: fault.text } : undefined), [fault]);
  useFieldFault(why, `${id}-name`, `${id}-name-fault`);

  const change = ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement>) =>
    setProject({ ...project, [target.name]: target.value });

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
        <HoursMinutes
          id={`${id}-hours`}
          name="defaultEstimate"
          label={t('projectForm.defaultEstimate')}
          minutes={Number(project.defaultEstimate) || undefined}
          zero=""
          onChange={(minutes) => setProject({ ...project, defaultEstimate: String(minutes ?? 0) })}
        />
      </FieldRow>
    </div>
  );
}
