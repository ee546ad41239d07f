/*
 * Registers a breadcrumb with a hash link to the checklist templates route and shows the template
 * list as the whole content of the page.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { ChecklistTemplateList } from './ChecklistTemplateList';

export function ChecklistTemplatePage() {
  const { t } = useTranslation();
  useBreadCrumb(
    {
      text: t('breadCrumb.checklistTemplates'),
      key: 'task-checklist-templates',
      link: `#${appRoutes.ChecklistTemplates}`,
    },
    true,
  );
  return <ChecklistTemplateList />;
}
