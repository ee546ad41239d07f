/*
 * Asks for a client to be chosen, or offers a button to add the first one when the hook supplies
 * an add action.
 */
import { Contact } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { useAddFirstClient } from '@/core/addFirst/useAddFirst';
import { AddButton } from '@/core/controls/buttons/AddButton';
import { appRoutes } from '@/core/tables/appRoutes';

export function SelectClientPrompt() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Once a client is added, its id leads straight to its dashboard. The hook's dialog is rendered
  // outside the choice below, so it doesn't depend on the button being there.
  const first = useAddFirstClient(({ id }) => void navigate(`${appRoutes.ClientDashboard}/${id}`));
  return (
    <section className="card client-prompt">
      <Contact size={56} strokeWidth={1} aria-hidden />
      <h2>{t('clientDashboard.selectClientPrompt')}</h2>
      {first.add ? (
        <AddButton label={t('taskSheet.addFirstClient')} onClick={first.add} />
      ) : (
        <p>{t('clientDashboard.selectClientSubtext')}</p>
      )}
      {first.dialog}
    </section>
  );
}
