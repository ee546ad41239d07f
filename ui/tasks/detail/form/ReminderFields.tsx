/*
 * Shows one checkbox per reminder kind and stores its state in the task field of the same name.
 * The whole section is left out for users who may not view client messages.
 */
import { useTranslation } from 'react-i18next';
import { useAccess } from '@/core/access/useAccess';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { isAdmin, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { Task } from '@/core/types/task';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { FormField } from './FormField';

/**
 * The literal types kept by `as const` let `name` serve as a key of the task, both for reading and
 * for writing.
 */
const switches = [
  {
    name: 'sendWhatsappReminders',
    label: 'taskForm.whatsappReminder',
    text: 'taskForm.sendWhatsappReminder',
  },
  { name: 'sendEmailReminders', label: 'taskForm.emailReminder', text: 'taskForm.sendEmailReminder' },
] as const;

/** Reminders that go to the client when the task is saved. */
export function ReminderFields({ task, setTask }: { task: Task; setTask: SetTask }) {
  const { t } = useTranslation();
  // The legacy answer is true for an admin with or without the flag, true for others while the
  // flag is off, and false for others once it is on.
  const isOffered = useAccess()?.can({
    feature: features.TaskMessages,
    permissions: [permissions.view],
    hasLegacyPermission: isAdmin() || !isFeatureFlagOn(featureFlags.RestrictClientMessageToAdmin),
  });
  // Also covers the case that there is no access object: the optional call then gives undefined.
  if (!isOffered) return null;
  return (
    <section className="task-form-section">
      <h2>{t('taskForm.clientReminders')}</h2>
      <p>{t('taskForm.clientDisc')}</p>
      {switches.map(({ name, label, text }) => (
        <FormField key={name} label={t(label)} htmlFor={`task-form-${name}`}>
          <CheckBox
            id={`task-form-${name}`}
            label={t(text)}
            checked={task[name] ?? false}
            onChange={({ target: { checked } }) => setTask((old) => ({ ...old, [name]: checked }))}
          />
        </FormField>
      ))}
    </section>
  );
}
