/*
 * Draws the form of an onboarding: the package's title, project and description, then client,
 * default people, dates and the planned tasks. The onboarding lives with the caller, and every
 * field sends a function that derives the next one from the newest. Clients, users and projects
 * come from the shared task lookups, which a newly added client is also put into. Only whether the
 * dialog for a new client is open is kept here.
 */
import { useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessAddPlainButton } from '@/core/access/accessButtons';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { useAddFirstClient } from '@/core/addFirst/useAddFirst';
import { asOptions, asUserOptions } from '@/core/controls/selects/asOptions';
import { SelectBase } from '@/core/controls/selects/SelectBase';
import { showErrorToast } from '@/core/feedback/toasts';
import { isAdmin } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { FormattedText } from '@/core/text/FormattedText';
import type { OptionItem } from '@/core/types/optionItem';
import type { ServicePackage } from '@/core/types/servicePackage';
import { NewClientDialog } from '@/core/clients/NewClientDialog';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { withDefault, type Onboarding } from './onboardingRecord';
import { PlannedTasks } from './PlannedTasks';
import './onboarding.css';

interface Props {
  servicePackage: ServicePackage;
  packageClient: Onboarding;
  /**
   * Gets a function from the newest onboarding to the next one. PlannedTasks is given the very
   * same function, so header fields and task rows change one state.
   */
  setPackageClient: (change: (newest: Onboarding) => Onboarding) => void;
}

const create = [permissions.create];

/**
 * The option is looked up by strict equality with current. An undefined current matches no option
 * with a number, while 0 is a real choice and selects the option with the value 0.
 */
interface ChoiceProps {
  id: string;
  options: OptionItem<number>[];
  current: number | undefined;
  onChoose: (option: OptionItem<number>) => void;
}

/** Nothing chosen yet looks like that, and not like all clients or users. */
const Choice = ({ id, options, current, onChoose }: ChoiceProps) => (
  <SelectBase
    inputId={id}
    options={options}
    value={options.find(({ value }) => value === current)}
    onChange={(option) => option && onChoose(option)}
  />
);

/** Which client gets the package, who works on it, until when, and what exactly. */
export function ServicePackageClientCofigure({ servicePackage, packageClient, setPackageClient }: Props) {
  const { t } = useTranslation();
  const id = useId();
  // The client select gets an empty list unless some client has an id other than 0. A list that
  // holds only an entry with id 0 therefore counts as having no clients, and orAdd is handed [].
  const { clients, setClients, users, projects } = useTaskLookups();
  const [isNewClientOpen, setNewClientOpen] = useState(false);
  // Merges into the newest onboarding and not into packageClient of this drawing, so two changes
  // made before the next drawing are both kept.
  const set = (change: Partial<Onboarding>) => setPackageClient((newest) => ({ ...newest, ...change }));

  // Id and name are set together, here and in the select below: the id is what gets checked before
  // sending, and the name is shown in the question that confirms it.
  const firstClient = useAddFirstClient((client) => set({ clientId: client.id, clientName: client.name }));

  // Sets the default and gives that person to every task in the list, also to those where someone
  // else was picked in the row. The other role stays as it is. For example, choosing a reviewer
  // after changing single assignees leaves those assignees alone.
  const chooseDefault = (role: 'assignee' | 'reviewer', userId: number) => {
    const user = users.find((one) => one.id === userId);
    // An id without a user in the list changes nothing, as withDefault needs the name as well as
    // the id.
    if (user) setPackageClient((newest) => withDefault(newest, role, user));
  };
  // The role is part of both the tour anchor and the input id, so spcc-assignee and spcc-reviewer
  // have to match the names in onboardingSteps.
  const person = (role: 'assignee' | 'reviewer', label: string, current: number | undefined) => (
    <div data-tour={`spcc-${role}`}>
      <FieldRow label={label} htmlFor={`${id}-${role}`}>
        <Choice
          id={`${id}-${role}`}
          options={asUserOptions(users)}
          current={current}
          onChoose={({ value }) => chooseDefault(role, value)}
        />
      </FieldRow>
    </div>
  );
  // A cleared date is stored as undefined and not as an empty string, the same as one that was
  // never chosen.
  const day = (name: 'startDate' | 'targetDate', placeholder: string) => (
    <DateInputV2
      id={`${id}-${name}`}
      ariaLabel={placeholder}
      placeholder={placeholder}
      value={packageClient[name]}
      onChange={({ target }) => set({ [name]: target.value || undefined })}
    />
  );

  return (
    <div className="onboarding">
      <section className="onboarding-package" data-tour="spcc-package-info">
        <h3>{servicePackage.title}</h3>
        <p>{projects.find((project) => project.id === servicePackage.projectId)?.name}</p>
        <FormattedText html={servicePackage.description} />
      </section>
      <div data-tour="spcc-client">
        <FieldRow
          label={t('columnDefs.client')}
          htmlFor={`${id}-client`}
          extra={
            <AccessAddPlainButton
              featureCode={features.Client}
              permission={create}
              hasLegacyPermission={isAdmin()}
              title={t('taskSheet.addClient')}
              onClick={() => setNewClientOpen(true)}
            />
          }
        >
          <Choice
            id={`${id}-client`}
            options={firstClient.orAdd(clients.some((client) => client.id) ? asOptions(clients) : [])}
            current={packageClient.clientId}
            onChoose={({ value, label }) => set({ clientId: value, clientName: label })}
          />
        </FieldRow>
      </div>
      {person('assignee', t('columnDefs.assignee'), packageClient.defaultAssigneeId)}
      {person('reviewer', 'Reviewer', packageClient.defaultReviewerId)}
      <div data-tour="spcc-dates">
        <FieldRow label={t('taskForm.startAndTargetDate')} htmlFor={`${id}-startDate`}>
          <div className="onboarding-dates">
            {day('startDate', t('columnDefs.startDate'))}
            {day('targetDate', t('columnDefs.endDate'))}
          </div>
        </FieldRow>
      </div>
      <PlannedTasks onboarding={packageClient} onChange={setPackageClient} />
      {firstClient.dialog}
      {isNewClientOpen && (
        <NewClientDialog
          onClose={() => setNewClientOpen(false)}
          onAdded={(client) => {
            // Without an id the client could not be chosen, so the dialog stays open with an error
            // and the list is left alone.
            if (!client?.id) return showErrorToast(t('taskForm.createClientErrorToast'));
            // Puts the client at the top of the shared list and nothing more. It isn't chosen by
            // this, so packageClient.clientId keeps its value until one is picked in the select.
            setClients?.((known) => [client, ...known]);
            setNewClientOpen(false);
          }}
        />
      )}
    </div>
  );
}
