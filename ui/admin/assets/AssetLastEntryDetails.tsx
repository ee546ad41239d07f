/*
 * Shows one register entry in a dialog and turns the same entry into a PDF on request. Status and
 * date are worked out once and used for both, so screen and document agree. The download goes
 * through run, and its failures end in the log, leaving the dialog open.
 */
import { useTranslation } from 'react-i18next';
import { DownloadButton } from '@/core/controls/buttons/DownloadButton';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { fileNamePart, savePdf } from '@/core/documents/savePdf';
import { localDateTimeFormat, toLocalDate } from '@/core/format/dates';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { logFailure } from '@/core/log/logFailure';
import type { AssetRegisterEntry } from '@/core/types/asset';
import './AssetLastEntryDetails.css';

interface Props {
  entry: AssetRegisterEntry;
  onClose: () => void;
}

/** An asset's last movement, to read and to hand out for a signature. */
export function AssetLastEntryDetails({ entry, onClose }: Props) {
  const { t } = useTranslation();
  const { run } = useOneAtATime();
  const status = t(entry.isIn ? 'assetRegister.in' : 'assetRegister.out');
  // An empty result becomes a dash here already, because the PDF receives this text as well.
  const date = localDateTimeFormat(toLocalDate(entry.inOutDate)) || '-';

  const handleDownload = async () => {
    try {
      // Loaded on the first download, so merely opening the dialog does not fetch the PDF code.
      const { AssetLastEntryPdfDoc } = await import('./AssetLastEntryPdfDoc');
      // An entry without an asset name is saved with "entry" in the file name's place for it.
      await savePdf(
        <AssetLastEntryPdfDoc entry={entry} status={status} date={date} />,
        `asset-register-${fileNamePart(entry.assetName || 'entry')}.pdf`,
      );
    } catch (error) {
      logFailure('The register entry could not be made into a document:', error);
    }
  };

  // The const assertion keeps each row a pair of label and value. The labels also serve as React
  // keys below, so no two may read alike in any language.
  const rows = [
    [t('assets.asset'), entry.assetName],
    [t('assets.client'), entry.clientName],
    [t('assetRegister.inOut'), <span className={entry.isIn ? 'asset-in' : 'asset-out'}>{status}</span>],
    [t('assetRegister.inOutDate'), date],
    [t('assets.description'), entry.description],
    [t('assets.createdBy'), entry.createdBy],
  ] as const;
  return (
    <ModalPopupV2
      title={t('assetRegister.lastassetregister')}
      onCancelClick={onClose}
      hideOk
      extraFooterContent={<DownloadButton onClick={() => void run(handleDownload)} />}
    >
      <dl className="asset-entry">
        {rows.map(([label, value]) => (
          <div key={label}>
            <dt>{label}</dt>
            <dd>{value || '-'}</dd>
          </div>
        ))}
      </dl>
    </ModalPopupV2>
  );
}
