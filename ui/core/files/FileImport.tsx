import { useTranslation } from 'react-i18next';
import { useState, type ReactNode } from 'react';
import { LoadingSpinner } from '../controls/display/LoadingSpinner';
import { useOneAtATime } from '../hooks/useOneAtATime';
import type { TaskButtonType } from '../tables/taskBoardTables';
import type { RowFault } from './rowFault';
import { useChosenFile } from './useChosenFile';
import './FileImport.css';

/** What stays on the screen after an upload. */
export interface ImportResult {
  summary?: ReactNode;
  faults: readonly RowFault[];
  /** Headings that the server doesn't know: the dialog stays open, for them to be seen. */
  unreadColumns?: string[];
  /** All that the server takes of the file. For the rest it is chosen anew: sent once more, it is answered as the first time. */
  isStored?: boolean;
}

interface ImportAction {
  label: string;
  type?: TaskButtonType;
  /** The form has one part, "file". Nothing as a result leaves on the screen what is there. */
  send: (form: FormData) => Promise<ImportResult | undefined>;
}

interface Props {
  /** What the import is for, with the link to its template. */
  children: ReactNode;
  /** How much one file may hold. */
  limit: string;
  accept?: string;
  noFileText: string;
  actions: readonly ImportAction[];
  rowLabel?: string;
  faultLabel?: string;
}

/** The body of a dialog that imports a spreadsheet: file, upload, and the rows that were refused. */
export function FileImport({
  children,
  limit,
  accept,
  noFileText,
  actions,
  rowLabel = 'Row',
  faultLabel = 'Error',
}: Props) {
  const { t } = useTranslation();
  const [result, setResult] = useState<ImportResult>();
  const { field, take, clear } = useChosenFile(noFileText);
  const { busy, run } = useOneAtATime();

  const upload = async (send: ImportAction['send']) => {
    const file = await take();
    if (!file) return;
    await run(async () => {
      const form = new FormData();
      form.append('file', file);
      const next = await send(form);
      if (next) setResult(next);
      if (next?.isStored) clear();
    });
  };

  const unread = result?.unreadColumns?.join(', ');
  return (
    <div className="file-import" aria-busy={busy}>
      <p>{children}</p>
      <b>{limit}</b>
      <input
        ref={field}
        type="file"
        className="form-control"
        aria-label={t('spoken.file')}
        accept={accept}
        disabled={busy}
        onChange={() => setResult(undefined)}
      />
      <div className="file-import-actions">
        {actions.map(({ label, type = 'primary', send }) => (
          <button
            key={label}
            type="button"
            className={`button button-${type}`}
            disabled={busy}
            onClick={() => void upload(send)}
          >
            {label}
          </button>
        ))}
        {busy && (
          <span className="file-import-running">
            <LoadingSpinner variant="inline" />
          </span>
        )}
      </div>
      {result && (result.summary || result.faults.length > 0 || unread) && (
        <div className="file-import-result" role="status">
          {result.summary && <p>{result.summary}</p>}
          {unread && <p>{t('records.unreadColumns', { columns: unread })}</p>}
          {result.faults.length > 0 && (
            <div className="file-import-faults" tabIndex={0}>
              <table>
                <thead>
                  <tr>
                    <th scope="col">{rowLabel}</th>
                    <th scope="col">{faultLabel}</th>
                  </tr>
                </thead>
                <tbody>
                  {result.faults.map(({ row, message }, place) => (
                    <tr key={place}>
                      <td>{row}</td>
                      <td>{message}</td>
                    </tr>
                  ))}
                </tbody>
              </table>
            </div>
          )}
        </div>
      )}
    </div>
  );
}
