/*
 * Lists the service packages in a grid and offers, for each row, to edit it, onboard a client or
 * delete it. Reading, page layout and deletion are left to the shared record helpers, and this
 * code supplies the columns, texts and permissions. The row buttons and the add button set one
 * state that says which dialog is open and for which package. The list is read again after an edit
 * is saved or a package is deleted.
 */
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton, AccessEditIconButton } from '@/core/access/accessButtons';
import { AccessInlineButton } from '@/core/access/accessElements';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { RecordPage } from '@/core/records/RecordPage';
import { wordsOfHtml } from '@/core/text/htmlToText';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { useRecordList } from '@/core/records/useRecordList';
import { isAdmin } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { ServicePackage } from '@/core/types/servicePackage';
import { ServicePackageDialog } from '../editor/ServicePackageDialog';
import { OnboardingDialog } from '../onboarding/OnboardingDialog';
import { deleteServicePackage, getPackageList } from '../servicePackageService';

/**
 * This and the permission lists below are made once outside the component, so every drawing passes
 * on the same objects and not new ones that merely look equal.
 */
const gridOptions = { floatingFilter: true };
const create = [permissions.create];
const edit = [permissions.edit];
const deletion = [permissions.delete];

/**
 * A function and not a constant, because the headers need the translation of the current language.
 * The description has a colId and a valueGetter in place of a field, so the grid sorts and filters
 * by the plain words and not by the markup around them.
 */
const packageColumns = (t: TFunction): ColDef<ServicePackage>[] => [
  { field: 'id', headerName: t('columnDefs.id'), width: 94 },
  { field: 'title', headerName: t('columnDefs.title') },
  {
    colId: 'description',
    headerName: t('columnDefs.description'),
    // It is written in the editor for formatted texts.
    valueGetter: ({ data }) => wordsOfHtml(data?.description),
  },
];

export function ServicePackageList() {
  const { t } = useTranslation();
  const packages = useRecordList(getPackageList);
  // One state for both dialogs, so they can't be open at the same time, and undefined means that
  // none is. Adding opens the editor with an empty package, which has no id, while editing and
  // onboarding pass the row itself.
  const [opened, setOpened] = useState<{ dialog: 'editor' | 'onboarding'; chosen: ServicePackage }>();
  // Shared by both dialogs. Closing alone doesn't read the list again; the editor asks for that
  // separately through onSaved, and onboarding doesn't ask for it.
  const close = () => setOpened(undefined);
  // Gives back the function that the delete button calls with its row. The button and its entry in
  // the legend both depend on isAdmin, so a change to who may delete has to be made in both
  // places.
  const remove = useDeleteRecord<ServicePackage>({
    question: t('servicePackage.deleteTitle'),
    // A package may have no title, and then an empty string stands for its name.
    nameOf: ({ title }) => title ?? '',
    warning: t('servicePackage.deleteText'),
    confirmText: t('servicePackage.confirmButtonText'),
    remove: deleteServicePackage,
    deletedText: t('servicePackage.deleteSuccessToast'),
    failedText: 'Failed to delete the Service package',
    // Reads the list anew rather than taking the row out here, so the grid shows what the server
    // has after the deletion.
    onDeleted: () => void packages.reload(),
  });
  return (
    <RecordPage<ServicePackage>
      title={t('servicePackage.servicePackageTemplates')}
      feature={features.ServicePackage}
      read={packages}
      columns={packageColumns}
      gridOptions={gridOptions}
      emptyText={t('automation.noPackages')}
      anchors="sp-list"
      addLabel={t('servicePackage.addPackage')}
      onAdd={() => setOpened({ dialog: 'editor', chosen: {} })}
      actionsLabel=""
      actionsWidth={130}
      rowActions={(row) => (
        <>
          <AccessEditIconButton
            featureCode={features.ServicePackage}
            permission={edit}
            title={t('buttons.viewPackage')}
            onClick={() => setOpened({ dialog: 'editor', chosen: row })}
          />
          <AccessInlineButton
            featureCode={features.ServicePackage}
            permission={create}
            className="icon-button"
            title={t('servicePackage.onboardClient')}
            aria-label={t('servicePackage.onboardClient')}
            onClick={() => setOpened({ dialog: 'onboarding', chosen: row })}
          >
            <svg
              width="18"
              height="18"
              viewBox="0 0 24 24"
              fill="currentColor"
              fillRule="evenodd"
              aria-hidden
            >
              <path d={legendIcons.onboardClient.path} />
            </svg>
          </AccessInlineButton>
          <AccessDeleteIconButton
            featureCode={features.ServicePackage}
            permission={deletion}
            hasLegacyPermission={isAdmin()}
            title={t('actionLegend.delete')}
            onClick={() => remove(row)}
          />
        </>
      )}
      legend={[
        { ...legendIcons.viewEdit, label: t('actionLegend.viewEdit') },
        { ...legendIcons.onboardClient, label: t('actionLegend.onboardClient') },
        { ...legendIcons.delete, label: t('actionLegend.delete'), showCondition: isAdmin() },
      ]}
    >
      {opened?.dialog === 'editor' && (
        <ServicePackageDialog chosen={opened.chosen} onClose={close} onSaved={() => void packages.reload()} />
      )}
      {opened?.dialog === 'onboarding' && <OnboardingDialog chosen={opened.chosen} onClose={close} />}
    </RecordPage>
  );
}
